using vantrel.cards;
using vantrel.decks.contents;
using vantrel.landing;
using vantrel.store.wallet;
using vrk.core.switchboard;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.runs.switches;

/// <summary>Begins the next match with the deck that the player sees.</summary>
public sealed class PlayEvent : Subscriber<EventAvatarData>
{
    public void Play() => Object.GetComponentInParents<EventData>()!.StartNextGame(Model?.PlayerDeck?.ToSerializableDeck());

    protected override void modelChanged()
    {
    }
}

/// <summary>Shows the cards of a run's deck.</summary>
public sealed class ShowEventDeckPreviewButton : Subscriber<EventAvatarData>
{
    public void Event_OnClick()
    {
        if (Model?.PlayerDeck is { } deck)
        {
            CommandUtil.Execute(new ShowDeckPreview(deck.ToSerializableDeck(), ""));
        }
    }

    protected override void modelChanged()
    {
    }
}

/// <summary>Says what it means to give up, for each mode.</summary>
public sealed class ResignEventLabel : Component
{
    private EventData run = null!;
    private GameModes? shown;

    protected override void OnStarted()
    {
        if (!Finder.TryFind(out run!))
        {
            Log.Error($"{nameof(ResignEventLabel)} used on scene without EventData; disabling.", this);
            Enabled = false;
        }
    }

    protected override void OnFrame()
    {
        if (shown != run.GameMode)
        {
            shown = run.GameMode;
            this.GetComponentOrThrow<Text>().Value = shown is GameModes.Draft or GameModes.Forge or GameModes.Gauntlet or GameModes.Crucible
                ? L.LT($"events.resign{$"{shown}".ToLowerInvariant()}.button.label")
                : "";
        }
    }
}

/// <summary>Closes the button beside it in one mode as soon as the server has closed a feature.</summary>
public sealed class FeatureEventButton : Component
{
    [Authored]
    private string feature = "";

    [Authored]
    private GameModes dependOnMode = GameModes.Draft;

    private EventData run = null!;
    private FeatureSwitchboard features = null!;

    protected override void OnStarted() => (run, features) = (Finder.FindOrThrow<EventData>(), Finder.FindOrThrow<FeatureSwitchboard>());

    protected override void OnFrame()
    {
        if (run.GameMode == dependOnMode && !features.GetStatus(feature.ToLowerInvariant()))
        {
            this.GetComponentOrThrow<Button>().Interactable = false;
        }
    }
}

/// <summary>Has the text beside it tell how a comparison ends.</summary>
public abstract class SetTextFromComparison : Component
{
    [Authored]
    private string comparisonPassLocKey = "";

    [Authored]
    private string comparisonFailLocKey = "";

    protected override void OnStarted() => this.GetComponentOrThrow<Text>().Value = L.LT(comparison() ? comparisonPassLocKey : comparisonFailLocKey);

    protected abstract bool comparison();
}

/// <summary>Shows an object to those who own some of a currency.</summary>
public sealed class ActivateIfAnyCurrencyOwned : Component
{
    [Authored]
    private CurrencyTypes currencyType = CurrencyTypes.VantrelForgeTicket;

    [Authored]
    private SceneObject objectToActivate = null!;

    protected override void OnStarted() => objectToActivate.SetActive(WalletProvider.Find().Get(currencyType).GetValue() > 0);
}

/// <summary>Tells others whether the player owns some of a currency that opens the way to play.</summary>
public sealed class ActivateIfAnyCurrencyOwned_BuyIn : VersionedSubscriber<BuyInData>
{
    [Authored]
    private BuyInData.Mode mode = BuyInData.Mode.Forge;

    [Authored]
    private CurrencyTypes currencyType = CurrencyTypes.VantrelForgeTicket;

    [Authored]
    private SceneEvent onHasCurrency = new();

    [Authored]
    private SceneEvent onNoCurrency = new();

    protected override void dirtyUpdate()
    {
        var isFor = Model!.BuyInMode is { } entered && (entered & mode) == entered;
        (isFor && WalletProvider.Find().Get(currencyType).GetValue() > 0 ? onHasCurrency : onNoCurrency).Invoke();
    }
}
