using vantrel.match.selection;
using vantrel.match.state;
using vrk.core.events;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.services;

namespace vantrel.match.emotes;

/// <summary>
/// A click on a player's picture opens what can be said to them, or done about what they say; another click closes it, wherever it is.
/// While the player can be chosen for something, a click chooses them instead.
/// </summary>
public sealed class DisplayEmoteOptionsOnSelect : Component
{
    [Authored]
    private EntityNames entity;

    /// <summary>All that is seen of the menu.</summary>
    [Authored]
    private SceneObject menu = null!;

    private InputManager input = null!;

    /// <summary>Began on the picture, and opens or closes the menu if it ends there.</summary>
    private Press? begun;

    public void Event_HideEmote() => menu.SetActive(false);

    protected override void OnStarted()
    {
        Event_HideEmote();
        input = InputManager.Find();
        input.AddListener<PressStartedEvent>(handleStart);
        input.AddListener<PressEndedEvent>(handleEnd);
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

    /// <summary>Whether the player could be chosen is decided here: when the press ends, they have been.</summary>
    private void handleStart(PressStartedEvent raised)
    {
        var press = raised.Press;
        begun = ActiveAndEnabled && isOnPicture(press.Down) && !canBeChosen() ? press : null;

        if (begun is null && !press.Down.Contains(menu.Transform))
        {
            Event_HideEmote();
        }
    }

    private void handleEnd(PressEndedEvent raised)
    {
        if (raised.Press == begun && raised.Press is { Abandoned: false, Up: { } up } && isOnPicture(up))
        {
            menu.SetActive(!menu.ActiveSelf);
        }
    }

    private bool isOnPicture(InputSample sample) =>
        Finder.TryFind(out CurrentMatch? match)
        && match is { AnimationEntities: { } entities, IsObserving: false }
        && SelectionUtil.GetEntityFromHit(sample.Hit) is { } hit
        && hit.EntityID == entity.ToEntity(entities)?.EntityID;

    private bool canBeChosen() =>
        Finder.TryFind(out Selection? selection)
        && selection.CurrentChoice is IEntityListSelection choice
        && entity.ToEntity(Finder.FindOrThrow<CurrentMatch>().AnimationEntities!)?.EntityID is { } id
        && (choice.AvailableSelections.Contains(id) || choice.PreviousSelections.Contains(id));
}
