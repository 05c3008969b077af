using System.Runtime.CompilerServices;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests;

static class TestProgram
{
    /// <summary>Lets <see cref="Stage.Open"/> find every game's scenes.</summary>
    [ModuleInitializer]
    internal static void Use() => Stage.Default = () => Tessarine.App.Games.Program();
}
