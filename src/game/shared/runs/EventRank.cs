using vantrel.cards;
using vantrel.leagues;

namespace vantrel.runs;

/// <summary>How far the player has come in a kind of run.</summary>
public sealed class EventRank : VersionedDataComponent
{
    private GameModes mode;

    public EventRank(GameModes mode) => Mode = mode;

    public GameModes Mode
    {
        get => mode;
        set => change(ref mode, value);
    }

    /// <summary>A league of drafts, or stars.</summary>
    /// <exception cref="NotImplementedException">Nobody has a rank there.</exception>
    public int Rank => mode switch
    {
        GameModes.Draft => LeagueProvider.Find().GetCurrentTier(VantrelLeagues.Draft).League is var league and not League.Master ? (int)league : 0,
        GameModes.Forge => (int)Finder.FindOrThrow<PveStarsProvider>().CurrentForgeScore(),
        GameModes.Gauntlet => (int)Finder.FindOrThrow<PveStarsProvider>().CurrentGauntletScore(),
        _ => throw new NotImplementedException($"LevelProgressionRenderer doesn't properly handle mode {mode}"),
    };

    /// <summary>None where they don't count.</summary>
    public int Stars => mode is GameModes.Gauntlet or GameModes.Forge ? Rank : 0;

    public override DataComponent Clone() => new EventRank(mode);
}
