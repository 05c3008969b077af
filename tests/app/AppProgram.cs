using System.Runtime.CompilerServices;
using Tessarine.App;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.App;

static class AppProgram
{
    /// <summary>Lets <see cref="Stage.Open"/> find the scenes of the whole program.</summary>
    [ModuleInitializer]
    internal static void Use() => Stage.Default = () => Collection.Program();
}
