using System.Collections;
using System.Diagnostics.CodeAnalysis;
using vantrel.content;
using vantrel.decks.formats.messages;
using vantrel.decks.formats.rules;
using vantrel.decks.model;
using vantrel.login;
using vantrel.matchmaking;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;
using vrk.core.decks;
using vrk.core.serverData;
using vrk.core.switchboard;

namespace vantrel.decks.formats;

/// <summary>Knows the deck formats: who plays by which, and what decks have to comply with.</summary>
[LoadedAtSignIn]
public sealed class DeckValidationProvider : DataProvider, IAsyncData
{
    /// <summary>What holds for flavours that the server doesn't name.</summary>
    private static readonly DeckSelectFlavor defaultDeckSelectFlavor = new(DeckFormatData.DefaultDeckFlavor, 60);

    private readonly ServerFeed feed;
    private readonly Dictionary<DeckFormatID, DeckValidator> validators = [];
    private readonly Dictionary<DeckFormatID, DeckValidator> inProgressValidators = [];
    private readonly Dictionary<string, DeckFormatID> queueFormats = [];
    private readonly Dictionary<string, IReadOnlyList<GameModeFormatInfo>> gameModeFormats = [];
    private readonly Dictionary<string, DeckSelectFlavor> deckSelectFlavors = [];
    private SessionProvider session = null!;
    private SimpleAllDeckFormatsFoundV2? formats;
    private bool hasQueueFormats;
    private bool hasGameModeFormats;
    private bool hasFlavorInfos;

    public DeckValidationProvider() => feed = new ServerFeed(() => StartTask(initialize()), forget);

    /// <summary>The formats in which decks are built of few cards that the player got for the occasion.</summary>
    public static IReadOnlyList<DeckFormatID> LimitedDeckFormatIDs { get; } = [DeckConstants.Draft.DeckFormatID];

    public override bool Initialized
    {
        get => feed.Initialized;
        protected set => throw new NotSupportedException();
    }

    /// <summary>Whether the server wants decks to be checked at all. Otherwise every deck can be played.</summary>
    public bool ValidationEnabled => Finder.TryFind(out SessionOptions? options) && options.Initialized && options.DeckValidationEnabled;

    public IReadOnlyDictionary<DeckFormatID, DeckValidator> Validators => validators;

    public void Request() => feed.Request();

    /// <returns>Null for a queue that the server doesn't name.</returns>
    public DeckFormatID? GetQueueDeckFormatID(string queue) => queueFormats.GetValueOrDefault(queue);

    public DeckValidator? GetQueueDeckValidator(string queue) =>
        GetQueueDeckFormatID(queue) is { } format ? validators.GetValueOrDefault(format) : null;

    /// <summary>What players choose between in a game mode; null if the server doesn't say.</summary>
    public IReadOnlyList<GameModeFormatInfo>? GetGameModeFormatInfo(string gameMode) => gameModeFormats.GetValueOrDefault(gameMode);

    public DeckSelectFlavor GetDeckSelectFlavorInfo(string flavor) => deckSelectFlavors.GetValueOrDefault(flavor, defaultDeckSelectFlavor);

    /// <summary>Whether the player can have another deck of the flavour.</summary>
    public bool DeckFlavorValidForMaxDeckCount(string flavor) =>
        Initialized && VantrelDecks.GetDecksForFlavor(flavor).Count < GetDeckSelectFlavorInfo(flavor).MaxDeckListCountForFlavor;

    public bool TryGetValidator(DeckFormatID format, [NotNullWhen(true)] out DeckValidator? validator) => validators.TryGetValue(format, out validator);

    public bool TryGetInProgressValidator(DeckFormatID format, [NotNullWhen(true)] out DeckValidator? validator) =>
        inProgressValidators.TryGetValue(format, out validator);

    /// <summary>The rules of a format, or those of the usual one if it has none.</summary>
    /// <returns>Null if there is no format, or before the formats are loaded.</returns>
    public DeckValidator? GetValidator(DeckFormatID? format) => find(validators, format, DeckValidationFactory.GetHeroValidator);

    /// <summary>What holds already while the player builds a deck of the format.</summary>
    /// <inheritdoc cref="GetValidator"/>
    public DeckValidator? GetInProgressValidator(DeckFormatID? format) =>
        find(inProgressValidators, format, DeckValidationFactory.GetInProgressHeroValidator);

    /// <returns>Null if the format allows all cards.</returns>
    public AllowedCardsRule? GetAllowedCards(DeckFormatID? format) => GetValidator(format)?.DeckRulesOfType<AllowedCardsRule>().FirstOrDefault();

    /// <summary>Whether a deck can be played in a format.</summary>
    /// <param name="deck">The deck.</param>
    /// <param name="format">The format; null if there is none, then every deck can.</param>
    /// <param name="errors">What is wrong with it.</param>
    public bool Allows(DeckComponent deck, DeckFormatID? format, out List<ValidationError> errors)
    {
        errors = [];

        // A deck is still to be built of packs.
        return !ValidationEnabled
            || deck.TryGetOne<ProductData>() is { ProductType: ProductTypes.Packs }
            || GetValidator(format) is not { } validator
            || validator.Validate(DeckUtil.StripPileSpecification(deck.Piles), errors);
    }

    protected override void OnStarted()
    {
        session = Finder.FindOrThrow<SessionProvider>();
        session.AddListener<SimpleAllDeckFormatsFoundV2>(take);
        session.AddListener<QueueFormats>(take);
        session.AddListener<GameModeFormats>(take);
        session.AddListener<DeckSelectFlavorInfos>(take);
        feed.Connect(session);
    }

    /// <summary>The validators hold the sets of power cards, which have to be right when somebody asks.</summary>
    protected override void OnFrame() => PowerCards.Find();

    protected override void OnDestroyed() => feed.Disconnect();

    /// <param name="known">The validators among which it looks.</param>
    /// <param name="format">The format.</param>
    /// <param name="forHero">Makes that of the hero league, in which every deck has rules of its own.</param>
    private static DeckValidator? find(Dictionary<DeckFormatID, DeckValidator> known, DeckFormatID? format, Func<DeckValidator> forHero)
    {
        // Without a session there are none, while screens are still open.
        if (format is null || known.Count == 0)
        {
            return null;
        }

        if (format == DeckConstants.HeroLeague.DeckFormatID)
        {
            return forHero();
        }

        if (known.TryGetValue(format, out var validator))
        {
            return validator;
        }

        Log.Warning($"No deck validator found for format {format}; falling back to constructed.");

        if (!known.TryGetValue(DeckConstants.Default.DeckFormatID, out validator))
        {
            Log.Error("No constructed validator found to fall back to.");
        }

        return validator;
    }

    private IEnumerator initialize()
    {
        while (!Finder.FindOrThrow<FeatureSwitchboard>().Initialized)
        {
            yield return null;
        }

        session.Write(new GetAllDeckFormatsList());

        if (Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_52"))
        {
            session.WriteSimpleMessage("GetGameModeFormats");
            session.WriteSimpleMessage("GetDeckSelectFlavorInfos");
        }
        else
        {
            session.Write(new GetQueueFormats());
        }

        while (formats is null || !(hasQueueFormats || (hasGameModeFormats && hasFlavorInfos))
            || !Archetypes.Find().Initialized || !Collection.Find().Initialized)
        {
            yield return null;
        }

        feed.Finish();
        makeValidators();
    }

    private void take(SimpleAllDeckFormatsFoundV2 answer)
    {
        formats = answer;

        if (Initialized)
        {
            makeValidators();
        }
    }

    private void take(QueueFormats answer)
    {
        hasQueueFormats = true;
        queueFormats.Clear();

        foreach (var (queue, format) in answer.FormatIDs)
        {
            if (format is null)
            {
                Log.Warning($"Requested deck format for queue {queue}, but got null.");
            }
            else
            {
                queueFormats.Add(queue, format);
            }
        }

        markDirty();
    }

    private void take(GameModeFormats answer)
    {
        hasGameModeFormats = true;
        gameModeFormats.Clear();

        foreach (var (mode, choices) in answer.FormatsForGameMode)
        {
            gameModeFormats.Add(
                mode, [.. choices.Select(static choice => new GameModeFormatInfo(choice.QueueName, choice.DeckSelectFlavor, choice.DeckFormat)).Distinct()]);
        }

        markDirty();
    }

    private void take(DeckSelectFlavorInfos answer)
    {
        hasFlavorInfos = true;

        foreach (var (flavor, info) in answer.Infos)
        {
            deckSelectFlavors.TryAdd(flavor, new DeckSelectFlavor(flavor, info.MaxDeckListCount));
        }

        markDirty();
    }

    /// <summary>Formats that the server leaves out have the game's own rules, also after the server has told of the others anew.</summary>
    private void makeValidators()
    {
        validators.Clear();
        inProgressValidators.Clear();

        foreach (var (format, cards) in formats!.FormatValidations)
        {
            validators.Add(format, DeckValidationFactory.Make(new AllowedCardsRule(cards.Blacklist, cards.Whitelist, cards.Filters)));
        }

        foreach (var format in new[] { DeckConstants.Default, DeckConstants.Draft })
        {
            validators.TryAdd(format.DeckFormatID, DeckValidationFactory.Make(format));
            inProgressValidators.Add(format.DeckFormatID, DeckValidationFactory.MakeInProgress(format));
        }

        markDirty();
    }

    private void forget()
    {
        StopTasks();
        formats = null;
        hasQueueFormats = hasGameModeFormats = hasFlavorInfos = false;
        validators.Clear();
        inProgressValidators.Clear();
        queueFormats.Clear();
        gameModeFormats.Clear();
        deckSelectFlavors.Clear();
        markDirty();
    }

    /// <summary>Where a flavour is played in a game mode, and by what rules.</summary>
    public readonly record struct GameModeFormatInfo(QueueName QueueName, string FlavorName, DeckFormatID? DeckFormat);

    public readonly record struct DeckSelectFlavor(string FlavorName, int MaxDeckListCountForFlavor);
}
