/*
 * Holds the chosen way to play and, apart from it, the queue for matches against others, which is
 * also written to the preferences. Setting a ranked or casual mode runs through Queue, which may
 * switch to the other queue if the wanted one is closed; other modes leave the queue as it was.
 */
using vantrel.cards;
using vantrel.navigation;
using vantrel.preferences;
using vrk.core.switchboard;

namespace vantrel.landing;

/// <summary>The way to play that the player has chosen. For matches against others the account remembers which kind.</summary>
public sealed class BuyInData : VersionedDataComponent
{
    private Mode? mode = Mode.None;
    /// <summary>
    /// Null until Queue is first read or set; the first read fills it from the preferences.
    /// </summary>
    private PVPQueue? queue;

    [Flags]
    public enum Mode
    {
        Campaign = 1,
        Gauntlet = 2,
        Draft = 4,
        Forge = 8,
        Ranked = 16,
        Casual = 32,
        Event = 64,
        None = 128,
        Crucible = 256,
    }

    public enum PVPQueue
    {
        Casual = 0,
        Ranked = 1,
    }

    public Mode? BuyInMode
    {
        get => mode;
        set
        {
            mode = value;

            if (value is Mode.Ranked or Mode.Casual)
            {
                // This setter writes mode again, so the value assigned above may not last: with
                // Ranked closed and Casual open, setting Ranked ends with Casual.
                Queue = value == Mode.Ranked ? PVPQueue.Ranked : PVPQueue.Casual;
            }

            markDirty();
        }
    }

    /// <summary>The one that the player chose; the other one while that is switched off.</summary>
    public PVPQueue Queue
    {
        get => available(queue ??= (PVPQueue)Prefs.Instance.ChosenPVPQueue.Get().Get());
        set
        {
            // Stores the wish itself, before available may replace it, so a closed queue doesn't
            // overwrite the player's preference.
            Prefs.Instance.ChosenPVPQueue.Get().Set((int)value);
            queue = available(value);
            mode = queue == PVPQueue.Ranked ? Mode.Ranked : Mode.Casual;
            markDirty();
        }
    }

    public GameModes GameMode => TranslateToGameMode(mode);

    /// <summary>
    /// Takes single modes only. A combination such as Ranked | Casual, which is 48, matches no case
    /// and throws.
    /// </summary>
    public static GameModes TranslateToGameMode(Mode? mode) => mode switch
    {
        null or Mode.None => GameModes.None,
        Mode.Campaign => GameModes.Campaign,
        Mode.Gauntlet => GameModes.Gauntlet,
        Mode.Draft => GameModes.Draft,
        Mode.Forge => GameModes.Forge,
        Mode.Ranked => GameModes.Ranked,
        Mode.Casual => GameModes.Casual,
        Mode.Event => GameModes.Event,
        Mode.Crucible => GameModes.Crucible,
        _ => throw new ArgumentException($"Cannot find a GameMode for BuyInMode {mode}"),
    };

    public override string ToString() => $"{base.ToString()}({mode?.ToString() ?? "null"})";

    internal static bool isPVPFeatureAvailable(PVPQueue queue) => Finder.FindOrThrow<FeatureSwitchboard>().GetStatus(ScreenFeature.Of(queue switch
    {
        PVPQueue.Casual => GameModes.Casual,
        PVPQueue.Ranked => GameModes.Ranked,
        _ => throw new ArgumentException($"Unhandled PVP queue: {queue}"),
    })!);

    /// <summary>While both are closed the player's choice stays, and leads nowhere.</summary>
    private static PVPQueue available(PVPQueue wanted)
    {
        var other = wanted == PVPQueue.Ranked ? PVPQueue.Casual : PVPQueue.Ranked;
        // Switches only if the wanted queue is closed and the other is open.
        return !isPVPFeatureAvailable(wanted) && isPVPFeatureAvailable(other) ? other : wanted;
    }
}
