namespace Tessarine.Games.Rescue.Rope;

/// <summary>Where the hero would come down if his chain were cut now.</summary>
/// <param name="On">What he would stand on; nothing for lava, spikes or a saw in the way.</param>
public readonly record struct Landing(Vector2 Place, Piece? On)
{
    const int Longest = 90;
    /// <summary>How near a saw may come to his middle line, beside its own radius.</summary>
    const float Thin = .26f, SawRadius = .46f, LineFrom = .24f, LineTo = 1.21f;
    const float SpikesTop = .29f;

    /// <summary>The same fall as physics would make of it, step by step.</summary>
    public static Landing Of(RopeGameManager game)
    {
        var hero = game.Player;
        var things = hero.Scene.World.Children.Select(o => o.Get<TriggerManager>()).Where(t => t is { On: true, usedTags: not UsedTags.DoorPoint }).ToArray();
        var (feet, speed, now) = (hero.Place, hero.Body.Velocity, game.Age);
        float lava = RopeField.WorldY(RopeField.Lava, game.Level.Zoom);
        for (int i = 0; i < Longest && feet.Y > lava; i++)
        {
            if (game.Stops.Exists(s => s > now && s <= now + Clock.StepSeconds)) speed = default;
            now += Clock.StepSeconds;
            speed.Y += RopeField.Gravity * Clock.StepSeconds;
            var before = feet;
            feet += speed * Clock.StepSeconds;
            foreach (var t in things)
            {
                var at = t!.Object.WorldPosition;
                if (t.isSaw && MathF.Abs(at.X - feet.X) < 2 && Vector2.Distance(at, new(feet.X, Math.Clamp(at.Y, feet.Y + LineFrom, feet.Y + LineTo))) < Thin + SawRadius * t.Piece.W)
                    return new(feet, null);
                float top = at.Y + (t.Piece.Look == Look.Spikes ? SpikesTop : 0);
                if (Width(t.Piece) / 2 < MathF.Abs(at.X - feet.X) || before.Y < top || feet.Y >= top) continue;
                return new(new(feet.X, top), t.Piece.Look == Look.Spikes ? null : t.Piece);
            }
        }
        return new(new(feet.X, lava), null);
    }

    /// <summary>Of what one can come down on; nothing for the rest.</summary>
    static float Width(Piece p) => p.Look switch
    {
        Look.Stand or Look.Plank or Look.Ferry or Look.Spikes => p.W,
        Look.Spring => RopeField.SpringWidth,
        Look.Hook => RopeField.HookWidth,
        _ => -1,
    };
}

/// <summary>In the first levels a light lies where he would land now: gold where he can, pale where he must not. Later the eye must find it.</summary>
public sealed class LandingLight : Component
{
    public const int Levels = 10;
    const float Fade = .1f;
    public required RopeGameManager Game;
    Sprite sprite = null!;

    protected override void OnCreated()
    {
        sprite = Object.Show(RopeArt.GoodLight);
        Object.Alpha = 0;
    }

    protected override void OnLateStep()
    {
        bool shines = !Game.disableMouse && !Game.IsDecided && Game.Player.Held.Count(c => c.Holds) == 1 && Game.Player.Hangs;
        Object.Alpha = Math.Clamp(Object.Alpha + (shines ? 1 : -1) * Time.Delta / Fade, 0, 1);
        if (!shines) return;
        var landing = Landing.Of(Game);
        Object.Position = landing.Place;
        sprite.Picture = landing.On != null ? RopeArt.GoodLight : RopeArt.BadLight;
    }
}
