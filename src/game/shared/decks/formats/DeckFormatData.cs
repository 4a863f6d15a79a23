using vantrel.cards;
using vantrel.content;
using vantrel.decks.model;
using vrk.core.decks;

namespace vantrel.decks.formats;

/// <summary>
/// The flavour and game mode for which a screen shows decks, and what follows from them: a deck format and its limits. The format is
/// found when it is first read after a change.
/// </summary>
public sealed class DeckFormatData : VersionedDataComponent
{
    public const string DefaultDeckFlavor = "Ruvavo";
    public const string EXPEDITION_FLAVOR = "Expedition";

    private string? deckFlavor;
    private GameModes gameMode;
    private DeckFormatID? deckFormatID;
    private DeckFormatID? onlyFormat;
    private ulong formatVersion;

    /// <param name="deckFlavor">The flavour.</param>
    /// <param name="gameMode">What the decks are for.</param>
    /// <param name="deckFormatID">Counts only until the format is read.</param>
    /// <param name="allowFormatChange">Whether the player can choose another flavour.</param>
    public DeckFormatData(string? deckFlavor, GameModes gameMode, DeckFormatID? deckFormatID, bool allowFormatChange)
    {
        (DeckFlavor, GameMode, AllowFormatChange) = (deckFlavor, gameMode, allowFormatChange);
        this.deckFormatID = deckFormatID;
    }

    public DeckFormatData(DeckFormatData other)
        : this(other.DeckFlavor, other.GameMode, deckFormatID: null, allowFormatChange: false) => onlyFormat = other.onlyFormat;

    public bool AllowFormatChange { get; set; }

    /// <summary>The one that was set, whatever flavour and game mode say; null if the format follows from these.</summary>
    public DeckFormatID? OwnFormatID => onlyFormat;

    /// <summary>Those of the format; of the usual one if the game itself has none for it.</summary>
    public DeckConstants DeckConstants =>
        DeckFormatID is { } id ? DeckConstants.DeckFormats.GetValueOrDefault(id, DeckConstants.Default) : DeckConstants.Default;

    public string? DeckFlavor
    {
        get => deckFlavor;
        set => change(ref deckFlavor, value);
    }

    public GameModes GameMode
    {
        get => gameMode;
        set => change(ref gameMode, value);
    }

    /// <summary>
    /// Null if nobody knows yet, or if the flavour can't be played in the game mode. One that is set holds whatever the others say: a
    /// tournament has its own.
    /// </summary>
    public DeckFormatID? DeckFormatID
    {
        get
        {
            if (formatVersion != Version)
            {
                formatVersion = Version;
                deckFormatID = onlyFormat ?? findFormat();
            }

            return deckFormatID;
        }

        set
        {
            onlyFormat = value;
            markDirty();
        }
    }

    public override DataComponent Clone() => new DeckFormatData(this);

    public override string ToString() => $"DeckFormatData\n\tGame Mode: {gameMode}\n\tFlavor: {deckFlavor}";

    private DeckFormatID? findFormat()
    {
        if (gameMode != GameModes.Event && Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_52"))
        {
            var provider = Finder.FindOrThrow<DeckValidationProvider>();

            if (!provider.Initialized)
            {
                return null;
            }

            if (provider.GetGameModeFormatInfo(gameMode.ToString()) is { } choices)
            {
                return choices.FirstOrDefault(choice => choice.FlavorName == deckFlavor).DeckFormat;
            }
        }

        return gameMode switch
        {
            GameModes.Campaign or GameModes.Gauntlet or GameModes.Challenge => DeckConstants.Default.DeckFormatID,
            GameModes.Draft or GameModes.Forge => DeckConstants.Draft.DeckFormatID,
            GameModes.Expedition => PregameDeckFormatUtil.ExpeditionDeckFormatID,
            _ => deckFlavor == DefaultDeckFlavor ? DeckConstants.Default.DeckFormatID : PregameDeckFormatUtil.ExpeditionDeckFormatID,
        };
    }
}
