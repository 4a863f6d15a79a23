using vantrel.cards;
using vantrel.input;
using vantrel.match.selection;
using vantrel.match.selection.combat;
using vantrel.match.selection.drag;
using vantrel.match.selection.input;
using vantrel.match.selection.nodes;
using vantrel.match.state;
using vrk.core.input.buttons;
using vrk.core.input.presses;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using vrk.core.sound;
using vrk.engine.drawing;
using vrk.engine.ui;
using Action = vantrel.match.selection.ContinueAction.Kind;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.hud;

/// <summary>
/// The one big button of a match: it ends turns, confirms attacks and blocks, and skips or takes back whatever is asked. It says what a
/// press does now, not what is still being shown.
/// </summary>
public sealed class PhaseButton : Component
{
    [Authored]
    private Text label = null!;

    [Authored]
    private PhaseButtonColor buttonColor = null!;

    [Authored]
    private FourStateButton button = null!;

    [Authored]
    private string clickSound = "Button_2";

    /// <summary>Where no clock runs: how long the player may look before a press blocks those who taunt, in seconds.</summary>
    [Authored]
    private float nonTimerTauntAutoblockWaitTime = 30;

    private readonly PhaseButtonPurpose purpose = new();
    private AnimationMatchData match = null!;
    private Selection? selection;
    private ClickAndDrag? drag;
    private PlaymatInput input = null!;
    private TauntSelectionStatus taunts = null!;
    private SelectionModels models = null!;
    private PlayerAvatarTurnTimerAnimator? playerTimer;
    private PhaseButtonText? text;
    private Action clickAction;

    /// <summary>The key of what it says.</summary>
    private string said = "";

    /// <summary>When the player began to block; null while nobody attacks.</summary>
    private double? blockingSince;

    /// <summary>What it shows that a press means.</summary>
    public ButtonColor CurrentColor => buttonColor.CurrentColor;

    /// <inheritdoc cref="PhaseButtonText.CombatTextOverride"/>
    public bool CombatTextOverride { get; set; }

    /// <summary>Whether a press would block those who taunt, since the player has had enough time to do it.</summary>
    public bool TauntAutoBlockActive
    {
        get
        {
            if (Finder.TryFind(out CurrentMatch? current) && current.IsPVPGame && current.Mode != GameModes.Challenge)
            {
                return (playerTimer.Exists() || Finder.TryFind(out playerTimer)) && playerTimer.CurrentlyRunning;
            }

            blockingSince ??= Time.Now;
            return Time.Now - blockingSince >= nonTimerTauntAutoblockWaitTime;
        }
    }

    /// <summary>
    /// Whether a press takes back the card that hangs on the mouse. Whoever presses here instead of on the board doesn't want to play it, but they
    /// needn't be done with their turn. What a finger has touched lies in the hand as before, and may only have been looked at.
    /// </summary>
    public bool TakesCardBack =>
        hasCard() && drag!.DragPress is null && InputManager.Find().Cursor is not null
        && hasOffer() && selection!.CurrentChoice is { } node and not IEntityListSelection && node != node.Root && models.Buttons.AllowCancel;

    /// <summary>For the key that stands for the button.</summary>
    public void ContinueAction()
    {
        if (button.ButtonEnabled)
        {
            SendGameMessage(PlaymatActionCodes.HotkeyPassPhase);
        }

        button.Click();
    }

    protected override void OnStarted()
    {
        match = AnimationMatchData.Find();
        taunts = Finder.FindOrThrow<TauntSelectionStatus>();
        input = Finder.FindOrThrow<PlaymatInput>();
        models = this.GetComponentForced<SelectionModels>();
        button.AddListener<ButtonClickedEvent>(click);
        button.AddListener<ButtonClickFailedEvent>(refuse);
        show("", ButtonColor.Grey);
    }

    protected override void OnDestroyed()
    {
        button.RemoveListener<ButtonClickedEvent>(click);
        button.RemoveListener<ButtonClickFailedEvent>(refuse);
    }

    protected override void OnFrame()
    {
        if (!match.Initialized
            || !Finder.TryFind(out selection)
            || !Finder.TryFind(out MatchQueues? queues)
            || queues.GetSelectionTimeline is not { Initialized: true } timeline)
        {
            // Whoever has given up has nothing left to press, while the end is still to come.
            button.ButtonEnabled = false;
            show("", ButtonColor.Grey);
            return;
        }

        text ??= new PhaseButtonText(match, timeline, taunts);
        text.CombatTextOverride = CombatTextOverride;
        var (node, may) = (hasOffer() ? selection.CurrentChoice : null, models.Buttons);
        var takesBack = TakesCardBack;
        clickAction = node is null ? Action.NONE
            : (may.AllowPass || may.AllowConfirm) && !takesBack ? Action.Confirm
            : may.AllowCancel ? Action.Cancel : Action.NONE;
        var autoBlocks = node is not null && match.CurrentPhase == Phases.BlockPhase && !taunts.AllTauntAttackersBlocked && TauntAutoBlockActive;

        // As long as somebody has to be blocked there may be nothing to confirm, but this press blocks them.
        button.ButtonEnabled = (clickAction != Action.NONE || autoBlocks)
            && (!isHolding() || (node != node!.Root && node is EntityListTargetNode or VantrelMultipleTargetInfoNode or CostedMultiEntityListTargetNode));

        if (match.CurrentPhase != Phases.BlockPhase)
        {
            blockingSince = null;
        }

        if (node is not null)
        {
            purpose.Follow(node, timeline);
        }

        var (words, color) = takesBack ? ("actionButton.cancel", ButtonColor.Yellow) : text.Choose(node, autoBlocks);
        show(words, color);
        buttonColor.ShowGlow(button.State is ButtonStates.Over or ButtonStates.Down);
    }

    private void show(string? words, ButtonColor color)
    {
        buttonColor.SetColor(color);

        // Whoever is asked something has nothing to wait for.
        said = words ?? (said == PhaseButtonText.Waiting ? "" : said);
        label.Value = said.Length == 0 ? "" : L.LT(said);
    }

    /// <summary>There is nothing to press as long as somebody has to be blocked first, or the other one decides.</summary>
    private void refuse()
    {
        purpose.RefuseIfHasty();

        if (hasOffer())
        {
            taunts.ShowPrompt();
            taunts.CallOut();
        }
        else
        {
            purpose.NoteVainPress();
        }
    }

    /// <summary>Whoever holds a card over the button means the card, unless they aim: then they can confirm or take back their targets.</summary>
    private bool isHolding() => hasCard() && drag!.DragPress is not null;

    private bool hasCard() => (drag.Exists() || Finder.TryFind(out drag)) && drag.DraggedCard is not null;

    private bool hasOffer() => selection.Exists() && selection.CurrentOffer is not null && input.IsAllowed;

    private void click()
    {
        // Whoever still presses for the opponent's turn to go on means neither to end their own nor to let an attack through.
        if (purpose.RefuseIfHasty() || !hasOffer() || PlaymatInput.IsCovered)
        {
            return;
        }

        purpose.NotePress(takesBack: clickAction == Action.Cancel);
        AudioUtil.Play(clickSound);

        if (GetComponent<GamepadRumble>() is var rumble && rumble.Exists())
        {
            rumble.PlaySmallRumble();
        }

        if (clickAction == Action.Cancel || taunts.AllTauntAttackersBlocked)
        {
            CommandUtil.Execute(new vantrel.match.selection.ContinueAction(clickAction));

            if (drag.Exists() || Finder.TryFind(out drag))
            {
                drag.Clear();
            }
        }
        else if (TauntAutoBlockActive)
        {
            CommandUtil.Execute(new AutoBlockTauntAttackers());
        }
        else
        {
            taunts.ShowPrompt();
            taunts.CallOut();
        }
    }
}
