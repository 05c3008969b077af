using System.Runtime.CompilerServices;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests;

static class FamilyProgram
{
    /// <summary>Lets <see cref="Stage.Open"/> find the scenes of this family's games.</summary>
    [ModuleInitializer]
    internal static void Use() => Stage.Default = () => GameProgram.Of(FamilyGames.All);
}
