using vantrel.demoMode;
using vantrel.match.dialogs;
using vantrel.match.selection;
using vantrel.match.selection.drag;
using vantrel.match.selection.input;
using vantrel.match.state;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.emotes;

/// <summary>
/// Choosing a player's picture opens what can be said to them, or done about what they say. It closes when anything else is pressed, and when
/// the player is asked something. While the player holds a card, or can be chosen for something, that comes of it instead. Whoever can attack
/// themselves, with a relic, does so by a short press, and speaks by a long one. Beside the first hand the opponent's picture takes a long one, too.
/// The picture of a computer opens nothing, as it says nothing, nor does that of a player who has nothing to say. A finger that stays on the picture
/// needn't let go.
/// </summary>
public sealed class DisplayEmoteOptionsOnSelect : Component
{
    [Authored]
    private EntityNames entity;

    /// <summary>All that is seen of the menu.</summary>
    [Authored]
    private SceneObject menu = null!;

    private InputManager input = null!;
    private Selection? selection;
    private ISelectionRoot? question;

    /// <summary>Began on the picture, and opens or closes the menu if it ends there.</summary>
    private Press? begun;

    private double begunAt;

    /// <summary>Whether a short press does something else.</summary>
    private bool isForLong;

    public void Event_HideEmote() => menu.SetActive(false);

    public void Toggle() => menu.SetActive(!menu.ActiveSelf);

    /// <summary>For those who select the picture instead of pointing at it.</summary>
    /// <returns>Whether it is about this picture, and something comes of it.</returns>
    public bool TryOpen(EntityComponent chosen, bool isLong = false)
    {
        var opens = OpensFor(chosen, isLong);
        menu.SetActive(opens || menu.ActiveSelf);
        return opens;
    }

    /// <summary>Whether it is about this picture, and a press opens the menu.</summary>
    public bool OpensFor(EntityComponent chosen, bool isLong) => isMeant(chosen) && mayOpen(isLong);

    /// <returns>Whether it was open.</returns>
    public bool TryClose()
    {
        var wasOpen = menu.ActiveSelf;
        Event_HideEmote();
        return wasOpen;
    }

    protected override void OnStarted()
    {
        Event_HideEmote();
        (input, selection) = (InputManager.Find(), Finder.TryFind<Selection>());
        input.AddListener<PressStartedEvent>(handleStart);
        input.AddListener<PressEndedEvent>(handleEnd);
    }

    protected override void OnFrame()
    {
        var asked = selection.Exists() ? selection.CurrentOffer : null;

        if (asked is not null && asked != question)
        {
            Event_HideEmote();
        }

        question = asked;

        if (begun is { Up: null } press
            && (isForLong || press is not MousePress)
            && Time.Unscaled - begunAt >= ClickDispatcher.Find().LongPressTimeout
            && isOnPicture(press.Current)
            && mayOpen(isLong: true))
        {
            begun = null;
            Toggle();
            Finder.FindOrThrow<PlaymatInput>().DropPress();
        }
    }

    protected override void OnDisabled() => Event_HideEmote();

    protected override void OnDestroyed()
    {
        if (input.Exists())
        {
            input.RemoveListener<PressStartedEvent>(handleStart);
            input.RemoveListener<PressEndedEvent>(handleEnd);
        }
    }

    /// <summary>
    /// Whether the player could be chosen is decided here: when the press ends, they have been. While they look at their first hand the other
    /// button opens and closes the menu.
    /// </summary>
    private void handleStart(PressStartedEvent raised)
    {
        var press = raised.Press;
        begun = ActiveAndEnabled && ClickUtil.IsPrimaryPress(press) && isOnPicture(press.Down) && mayOpen(isLong: true) ? press : null;
        (begunAt, isForLong) = (Time.Unscaled, !mayOpen(isLong: false));

        if (begun is null && (ClickUtil.IsPrimaryPress(press) || question is not IMulliganChoice) && !press.Down.Contains(menu.Transform))
        {
            Event_HideEmote();
        }
    }

    private void handleEnd(PressEndedEvent raised)
    {
        if (raised.Press == begun && raised.Press is { Abandoned: false, Up: { } up } && isOnPicture(up))
        {
            menu.SetActive(!isForLong && !menu.ActiveSelf);
        }
    }

    private bool isOnPicture(InputSample sample) => SelectionUtil.GetEntityFromHit(sample.Hit) is { } hit && isMeant(hit);

    private bool isMeant(EntityComponent hit) =>
        Finder.TryFind(out CurrentMatch? match) && match.AnimationEntities is { } entities && hit.EntityID == entity.ToEntity(entities)?.EntityID;

    private bool mayOpen(bool isLong) =>
        Finder.TryFind(out CurrentMatch? match) && !match.IsObserving
        && (match.IsPVPGame || (entity == EntityNames.Player1Player && !DemoMode.Activated))
        && (entity != EntityNames.Player1Player || EmotesDataProvider.HasPlaymatPhrases)
        && !(Finder.TryFind(out RevealDialogInstantiator? dialogs) && dialogs.IsAsking)
        && !(Finder.TryFind(out ClickAndDrag? drag) && drag.DraggedCard is not null)
        && (isLong || !isFirstHand())
        && (!canBeChosen(match) || (isLong && isFree()));

    /// <summary>Whether it is the picture beside the first hand. Nobody is to do anything about the opponent there by mistake.</summary>
    private bool isFirstHand() => entity == EntityNames.Player2Player && selection.Exists() && selection.CurrentOffer is IMulliganChoice;

    private bool canBeChosen(CurrentMatch match) =>
        selection.Exists()
        && selection.CurrentChoice is IEntityListSelection choice
        && entity.ToEntity(match.AnimationEntities!)?.EntityID is { } id
        && (choice.AvailableSelections.Contains(id) || choice.PreviousSelections.Contains(id));

    /// <summary>Whether the player may do whatever they like, and has begun nothing. They are nobody's target then.</summary>
    private bool isFree() => selection!.CurrentOffer is SelectionWithTargetsAndActionsNode offer && offer.Current == offer;
}
