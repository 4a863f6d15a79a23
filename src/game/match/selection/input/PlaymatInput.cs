using System.Collections;
using vantrel.input;
using vantrel.match.dialogs;
using vantrel.match.emotes;
using vantrel.match.selection.combat;
using vantrel.match.selection.drag;
using vantrel.match.selection.input.states;
using vantrel.prompts;
using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using vrk.core.video;
using vrk.engine.ui;

namespace vantrel.match.selection.input;

/// <summary>
/// Runs the states in which the player's gestures on the board go by: a click takes something up or chooses it, a press that moves drags
/// it, another button takes back. A gesture belongs to the question in which it began; if that is over or another one before it ends,
/// nothing comes of it.
/// </summary>
public sealed class PlaymatInput : Component, IGoBackHandler
{
    /// <summary>How far a press may move and still be a click.</summary>
    [Authored]
    private float slopInches = 0.3f;

    /// <summary>How long a click may take, in seconds.</summary>
    [Authored]
    private float longPressTimeout = 0.3f;

    /// <summary>How much of the screen's height the hand takes, up to where the player's portrait begins.</summary>
    [Authored]
    private float moatHeight = 0.228f;

    /// <summary>How long the server may take to ask who else fights, in seconds.</summary>
    private const double longestPause = 2;

    private readonly Queue<Press> started = [];
    private InputManager input = null!;
    private Selection selection = null!;
    private ClickAndDrag drag = null!;
    private StepTask? driver;
    private InputState? currentState;
    private double fightBegan = double.NegativeInfinity;

    /// <summary>Whether the player can answer now. They can't while the board shows the past: they don't see what about.</summary>
    public bool IsAllowed { get; private set; } = true;

    /// <summary>Whether something in front of the board has the presses for itself, as it has the keys.</summary>
    public static bool IsCovered => EventSystem.Current.HoldsBack("ContinueNextAction");

    /// <summary>Whether the player does nothing with the board at the moment.</summary>
    public bool IsIdle => currentState is null or AwaitPress && drag.DraggedCard is null;

    /// <summary>In pixels.</summary>
    internal float ClickSlop => slopInches * ScreenResolution.DPI;

    internal float LongPressTimeout => longPressTimeout;

    /// <summary>Whether the player has declared the first unit of a fight, and the server is yet to ask about the others.</summary>
    internal bool AwaitsFight => selection.CurrentOffer is null && Time.Unscaled - fightBegan < longestPause;

    /// <summary>What the states work with.</summary>
    internal PlaymatInputData InputData { get; private set; } = null!;

    /// <summary>Whether the player can do anything on the board.</summary>
    public void SetInputAllowed(bool allowed)
    {
        IsAllowed = allowed;

        if (!allowed && drag.DraggedCard is not null)
        {
            PlaymatSelections.CancelToStart();
        }
    }

    /// <summary>Whether the player can begin to do something with it, or choose it for what they are asked.</summary>
    public bool CanUse(EntityComponent entity) =>
        IsAllowed && selection.CurrentChoice is IEntityListSelection choice && SelectableEntities.FindMeant(entity, choice) is not null;

    /// <summary>The player uses something without pointing at it.</summary>
    public void Submit(EntityComponent entity)
    {
        if (!IsAllowed || currentState is { AwaitsPlayer: false })
        {
            return;
        }

        if (selection.CurrentOffer is { } offer)
        {
            EnterNewState(new ProcessInputUp(entity, offer, byKey: true));
        }
        else if (AwaitsFight)
        {
            EnterNewState(new AwaitFight(fight => new ProcessInputUp(entity, fight, byKey: true)));
        }
    }

    /// <summary>What the player presses has done something by staying down. Nothing more comes of it, wherever it goes.</summary>
    public void DropPress()
    {
        if (currentState is WaitForDragOrRelease)
        {
            EnterNewState(new AwaitPress());
        }
    }

    public bool TryGoBack()
    {
        if ((Finder.TryFind(out RevealDialogInstantiator? dialogs) && dialogs.CloseCardList())
            || Finder.FindAll<DisplayEmoteOptionsOnSelect>().Any(static menu => menu.TryClose()))
        {
            return true;
        }

        var hasBegun = selection.CurrentOffer is { } offer && offer.Current != offer
            && (offer.Current != offer.Start || offer.Current is IEntityListSelection { PreviousSelections.Count: > 0 });

        if (hasBegun)
        {
            PlaymatSelections.CancelToStart();
            return true;
        }

        return PlaymatSelections.TryDecline() || Finder.FindOrThrow<ToggleSelectAllAttackers>().TryTakeBack();
    }

    /// <summary>Whether something lies so close beside a press that the player can have meant it: no farther than a click may move.</summary>
    internal bool HasMissed(InputSample press, Func<InputSample, bool> what)
    {
        const int ways = 8;

        for (var way = 0; way < ways; way++)
        {
            var (up, right) = MathF.SinCos(way * MathF.Tau / ways);

            if (what(InputUtil.GetSample(press.Position + (ClickSlop * new Vector2(right, up)))))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Goes on with this one, whatever the player was about to do.</summary>
    internal void EnterNewState(InputState state) => currentState = state;

    /// <summary>The first press of those that have begun and weren't taken yet.</summary>
    internal Press? TakeStarted()
    {
        if (!IsAllowed)
        {
            started.Clear();
        }

        return started.TryDequeue(out var press) ? press : null;
    }

    protected override void OnStarted()
    {
        (input, selection, drag) = (InputManager.Find(), Selection.Get(), Finder.FindOrThrow<ClickAndDrag>());
        InputData = new PlaymatInputData(input, drag, moatHeight);
        input.AddListener<PressStartedEvent>(take);
        selection.SelectionEnded += noteFight;
    }

    protected override void OnDestroyed()
    {
        if (selection.Exists())
        {
            selection.SelectionEnded -= noteFight;
        }

        if (input.Exists())
        {
            input.RemoveListener<PressStartedEvent>(take);
        }
    }

    protected override void OnFrame()
    {
        // What the player holds would be played behind the question that has just come.
        if (currentState is DragEntity or DragEntityWithPress && PrompterUtil.IsShading)
        {
            PlaymatSelections.CancelToStart();
        }

        if (driver is not { IsEnded: false })
        {
            if (driver is not null)
            {
                Log.Warning("A gesture on the board has failed. What it began is taken back.");
                PlaymatSelections.CancelToStart();
            }

            currentState = null;
            driver = StartTask(runInputState());
        }
    }

    /// <summary>Presses that begin and end within a frame are in no list.</summary>
    private void take(PressStartedEvent raised)
    {
        if (!IsCovered)
        {
            started.Enqueue(raised.Press);
        }
    }

    private void noteFight(ISelectionRoot ended)
    {
        if (ended is SelectionWithTargetsAndActionsNode { PreviousSelections: [var unit] } offer
            && offer.SelectionsMap[unit].SelectedAbility is { } ability
            && (ability == SelectionConstants.AttackAbility || ability == SelectionConstants.BlockAbility))
        {
            fightBegan = Time.Unscaled;
        }
    }

    /// <summary>One state follows the other within the same frame, or quick clicks would be lost.</summary>
    private IEnumerator runInputState()
    {
        while (true)
        {
            var (state, frame) = (currentState ??= new AwaitPress(), Time.Frame);

            while (currentState == state && state.MoveNext())
            {
                yield return state.Current;
            }

            state.Dispose();
            currentState = currentState == state ? null : currentState;

            // What is pressed while an answer takes its time is meant for whatever keeps it waiting.
            if (!state.AwaitsPlayer && Time.Frame != frame)
            {
                started.Clear();
            }
        }
    }
}
