/*
 * Passes as soon as the test project builds and runs.
 */
namespace Tessarine.Tests;

public class StartTests
{
    [Fact] public void TestsRun() => Assert.True(true);
}
