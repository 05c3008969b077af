namespace Tessarine.Games.Arcade.Balloon;

/// <summary>What is seen of the balloon: it sways on its cord, watches the nearest piece, blinks, gasps and laughs.</summary>
public sealed class BalloonLook : Component
{
    /// <summary>World units from its skin to a piece: it watches, is startled, just escapes, and is safe again.</summary>
    const float Watches = 7, Startled = 3, Close = .35f, Safe = .7f;
    /// <summary>The face slides over the round skin so far, in stage units.</summary>
    const float Across = 17, Up = 13;
    const float SwayTime = 3, Sway = 5, CordSwing = 9, CordBehind = .5f;
    const float BlinkEvery = 3.4f, BlinkTime = .13f, LaughTime = .9f, BumpEvery = .3f;

    Sprite body = null!, face = null!;
    SceneObject cord = null!;
    readonly HashSet<Obstacle> close = [];
    Vector2 gaze;
    float lived, laughs, bumped = 9;

    public required ZephyrineMainController Main { get; set; }
    public int Skin { get; set; }

    protected override void OnCreated()
    {
        cord = Object.Add("cord", 0, BalloonArt.Knot, o => o.Show(BalloonArt.Cord));
        body = Object.Add("body").Add<Sprite>();
        face = Object.Add("face").Add<Sprite>();
    }

    protected override void OnStep()
    {
        float d = Time.Delta;
        (lived, laughs, bumped) = (lived + d, laughs - d, bumped + d);
        Object.Turn = Sway * MathF.Sin(lived * MathF.Tau / SwayTime);
        cord.Turn = CordSwing * MathF.Sin((lived - CordBehind) * MathF.Tau / SwayTime);

        var (goal, gap) = Main.IsPlaying ? Nearest() : (Input.Pointer.Seen ? Input.Pointer.World : MyPlayer.Home, float.MaxValue);
        var way = goal - MyPlayer.Home;
        if (way.Length() > 1) way = Vector2.Normalize(way);
        gaze += (way - gaze) * MathF.Min(1, d * 12);
        face.Object.Position = new(gaze.X * Across, -gaze.Y * Up);

        var mood = gap < Startled || Main.gameState == ZephyrineMainController.GameState.GAME_OVER ? Mood.Wow : laughs > 0 ? Mood.Joy : Mood.Happy;
        body.Picture = BalloonArt.Body(Skin);
        face.Picture = BalloonArt.Face(Skin, mood, mood == Mood.Happy && lived % BlinkEvery < BlinkTime);
    }

    /// <summary>The place of the nearest piece, and the room left to it.</summary>
    (Vector2 Place, float Gap) Nearest()
    {
        var (place, least) = (MyPlayer.Home, float.MaxValue);
        foreach (var o in Main.Obstacles)
        {
            float gap = Vector2.Distance(o.Place, MyPlayer.Home) - MyPlayer.Radius;
            if (gap < Startled) Escapes(o);
            if (gap > Watches || gap > least) continue;
            (place, least) = (o.Place, gap);
        }
        return (place, least);
    }

    /// <summary>A piece that has come very close and goes away again is heard, and the balloon laughs.</summary>
    void Escapes(Obstacle o)
    {
        float gap = Vector2.Distance(o.Get<Collider>()!.Nearest(MyPlayer.Home), MyPlayer.Home) - MyPlayer.Radius;
        if (gap < Close) close.Add(o);
        else if (gap > Safe && close.Remove(o))
        {
            Session.Play(BalloonSounds.Miss);
            Object.Squash(.09f, .35f);
            Laugh();
        }
    }

    public void Laugh() => laughs = LaughTime;

    /// <summary>The shield leans on it: rubber on rubber.</summary>
    public void Bump()
    {
        if (bumped < BumpEvery) return;
        bumped = 0;
        Object.Squash(.07f, .3f);
        Session.Play(BalloonSounds.Bump);
    }
}
