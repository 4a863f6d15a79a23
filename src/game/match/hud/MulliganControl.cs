using System.Collections;
using vantrel.analytics;
using vantrel.cards.data;
using vantrel.cards;
using vantrel.match.board;
using vantrel.match.guidance.triggers;
using vantrel.match.guidance;
using vantrel.match.state;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.input.modules;
using vrk.core.match.selection.choices;
using vrk.core.match.selection;
using vrk.core.match;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.hud;

/// <summary>
/// Shows the player's first hand, large, and asks whether to keep it. Until the game begins nothing else is to be seen or done.
/// </summary>
public sealed class MulliganControl : Component
{
    [Authored]
    private SceneObject[] enableWhileMulligan = [];

    /// <summary>What stands where a kept hand lies.</summary>
    [Authored]
    private SceneObject[] hideWhenKept = [];

    [Authored]
    private Selectable keepButton = null!;

    [Authored]
    private Selectable redrawButton = null!;

    /// <summary>Says what another hand costs.</summary>
    [Authored]
    private Text penalty = null!;

    /// <summary>Says what the hand holds, and who begins.</summary>
    [Authored]
    private Text summary = null!;

    /// <summary>Shows which influence the hand gives, beside names in which pictures mustn't be read.</summary>
    [Authored]
    private Text influence = null!;

    [Authored]
    private Color plain = Color.White;

    /// <summary>Of a hand that will have fewer cards.</summary>
    [Authored]
    private Color warning = Color.White;

    /// <summary>Where the hand lies.</summary>
    [Authored]
    private ListCardArea hand = null!;

    private AnimationMatchData match = null!;
    private AvatarEffects players = null!;
    private IMulliganChoice? shownChoice;
    private ulong shownVersion;
    private int places;
    private bool isShown;

    /// <summary>Whether the player really wants a hand with fewer cards; null while they aren't asked.</summary>
    private (BinaryPrompt Question, IMulliganChoice? About)? confirmation;

    /// <summary>The last question whose answer a guided match was asked about, and whether it lets the player keep the hand.</summary>
    private (IMulliganChoice? Choice, bool IsAllowed) keeping;

    /// <summary>Where the player asks for another hand, on the screen in pixels. Null while they can't.</summary>
    public Rect? RedrawButtonArea => redrawButton.Object.ActiveInHierarchy ? ScreenPoints.AreaOf(redrawButton.Transform) : null;

    /// <summary>Null while the player is asked nothing, or something else.</summary>
    private static IMulliganChoice? choice => Finder.TryFind(out Selection? selection) ? selection.CurrentChoice as IMulliganChoice : null;

    public void Keep()
    {
        AnalyticsManager.LogSceneChangeMessage("TMP_MulliganKeepPressed");
        StartTask(keep());
    }

    public void Redraw()
    {
        AnalyticsManager.LogSceneChangeMessage("TMP_MulliganRedrawPressed");

        if (choice is { MulliganRound: > 1 } && !Prefs.Instance.HasConfirmedMultiMulligan)
        {
            if (confirmation is null)
            {
                StartTask(confirm());
            }
        }
        else
        {
            answer(redraw: true);
        }
    }

    protected override void OnStarted()
    {
        (match, players) = (AnimationMatchData.Find(), Finder.FindOrThrow<AvatarEffects>());
        show(false);
    }

    protected override void OnFrame()
    {
        if (!match.Initialized)
        {
            return;
        }

        var pile = match.Entities!.Player1.MulliganPile;
        keepPlaces();

        // Whoever has thought about it for too long has kept their hand.
        if (confirmation is { Question: { Resolved: false } question } asked && asked.About != choice)
        {
            question.Resolve(question.ValidChoices.First());
        }

        // The players meet before anything is dealt. A hand that is redrawn is gone for a moment.
        var isOpen = players.IsBeginning && !players.IsPresenting && (isShown || pile?.Children.Count > 0);

        // Others may hide the same things later.
        if (isOpen != isShown)
        {
            show(isOpen);
        }

        if (isOpen && pile is not null && pile.Version + match.ActivePlayer.Version is var version && (version != shownVersion || choice != shownChoice))
        {
            (shownVersion, shownChoice) = (version, choice);
            describe(pile);
        }
    }

    private static void answer(bool redraw)
    {
        if (choice is { } open)
        {
            AnalyticsManager.LogSceneChangeMessage(redraw ? "TMP_MulliganRedrawSent" : "TMP_MulliganKeepSent");
            open.MakeMulliganChoice(redraw);
            open.Root.Advance();
        }
    }

    /// <summary>A guided match can want the player to see other cards first.</summary>
    private static IEnumerator keep()
    {
        var (asked, trigger) = (choice, new VantrelMulliganPassTrigger());
        yield return ClientEventResponder.Ask(trigger);

        if (!trigger.Denied && choice == asked)
        {
            answer(redraw: false);
        }
    }

    /// <summary>Cards are dealt one after the other. Those that lie there already don't move for the next.</summary>
    private void keepPlaces()
    {
        if (MatchQueues.Find().GetSelectionTimeline?.Entities?.Player1.MulliganPile is { Children: [var card, ..] cards } && cards.Count != places)
        {
            places = cards.Count;
            hand.SetFixedLayout(new ListCardArea.FixedLayoutSettings(places, ListCardArea.FillDirection.Back, card.Composition!));
        }
    }

    private IEnumerator askWhetherToKeep(IMulliganChoice asked)
    {
        var trigger = new VantrelMulliganPassTrigger();
        keeping = (asked, IsAllowed: false);
        yield return ClientEventResponder.Ask(trigger);

        if (keeping.Choice == asked)
        {
            keeping = (asked, !trigger.Denied);
            letKeep(redrawButton.Interactable && !trigger.Denied);
        }
    }

    /// <summary>Keys begin there. When the question came before the player, the hand was still being dealt and nothing could be selected.</summary>
    private void letKeep(bool isAllowed)
    {
        keepButton.Interactable = isAllowed;

        if (isAllowed && EventSystem.Current is var events && events.UsesKeys() && !events!.Selected.Exists())
        {
            events.SelectIfAllowed(keepButton);
        }
    }

    private void show(bool isOpen)
    {
        isShown = isOpen;

        foreach (var thing in enableWhileMulligan)
        {
            thing.SetActive(isOpen);
        }
    }

    private void describe(EntityComponent pile)
    {
        // Onlookers see the cards, and are asked nothing about them.
        var isHere = !match.Observing && isWhole(pile);
        var isKept = match.Observing || (shownChoice is null && pile.Children.Count == 0);
        redrawButton.Interactable = isHere && shownChoice is not null;

        if (redrawButton.Interactable && keeping.Choice != shownChoice)
        {
            StartTask(askWhetherToKeep(shownChoice!));
        }

        letKeep(redrawButton.Interactable && keeping.IsAllowed);

        foreach (var thing in hideWhenKept)
        {
            thing.SetActive(!isKept);
        }

        var power = pile.Children.Where(static card => card.TryGetOne<CardTypeData>()?.CardType == CardTypes.Power).ToList();
        var colors = power.SelectMany(static card => card.TryGetOne<CardColorsData>()?.ColorList ?? []).Distinct().Order();
        influence.Value = isHere ? string.Join(' ', colors.Select(static color => CardLook.Pips([color]))) : "";
        summary.Value = isHere ? $"{L.LT("board.mulligan.power", [power.Count, pile.Children.Count])}{tellWhoBegins()}" : "";
        penalty.Value = shownChoice is null
            ? ""
            : L.LT(shownChoice.MulliganRound > 1 ? "board.mulligan.fewer" : "board.mulligan.other", [shownChoice.CardsDrawn]);
        penalty.Tint = shownChoice is { MulliganRound: > 1 } ? warning : plain;
    }

    /// <summary>Whether all cards of the hand that the player is asked about are seen. Until then a second click means the hand before.</summary>
    private static bool isWhole(EntityComponent pile) =>
        pile.Children.Count > 0
        && (MatchQueues.Find().GetSelectionTimeline?.Entities?.Player1.MulliganPile is not { } actual
            || pile.Children.Select(static card => card.EntityID).SequenceEqual(actual.Children.Select(static card => card.EntityID)));

    private string tellWhoBegins() =>
        match.ActiveSide switch
        {
            null => "",
            Player.Player1 => "  ·  " + L.LT("board.mulligan.first"),
            _ => "  ·  " + L.LT("board.mulligan.second", match.Player2Entity?.TryGetOne<NameLookup>()?.Name),
        };

    /// <summary>A hand with fewer cards is taken by mistake only once.</summary>
    private IEnumerator confirm()
    {
        var prompt = BinaryPrompt.BeforeLoss(
            "playmat.kiwi.confirmation.message", "playmat.kiwi.confirmation.choices.negative", "playmat.kiwi.confirmation.choices.positive");
        confirmation = (prompt, choice);

        try
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, prompt);

            if (prompt.Resolved && prompt.Result)
            {
                answer(redraw: true);
                Prefs.Instance.HasConfirmedMultiMulligan.Set(true);
            }
        }
        finally
        {
            confirmation = null;
        }
    }
}
