using System.Text.Json.Serialization;

namespace Tessarine.Games.Numbers;

/// <summary>The documents of the family.</summary>
[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, RespectNullableAnnotations = true)]
[JsonSerializable(typeof(ProgressDocument))]
[JsonSerializable(typeof(PuzzleGameState))]
[JsonSerializable(typeof(SumOfTen.GameStateSumOfTen))]
[JsonSerializable(typeof(FallingBricks.GameStateFallingBricks))]
[JsonSerializable(typeof(Boxes.GameStateTenByTen))]
[JsonSerializable(typeof(Rings.GameStateRings))]
sealed partial class NumbersJson : JsonSerializerContext;
