
namespace Tessarine.Services;

/// <summary>The hub's switches hold for every game: they mute the two buses, from the start of the program.</summary>
public static class HouseSwitches
{
    public static void Apply(Session session)
    {
        session.Mixer[Bus.Music].Muted = StaticsForEvents.isMusicOnOff;
        session.Mixer[Bus.Effects].Muted = StaticsForEvents.isSoundOnOff;
    }
}
