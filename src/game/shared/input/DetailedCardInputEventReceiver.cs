using vrk.core.archetypes;
using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>
/// Tells the screen when the player selects or uses the card on its object: whoever handles definitions of cards, and whoever handles
/// cards of a match.
/// </summary>
public sealed class DetailedCardInputEventReceiver : Subscriber, ISelectHandler, ISubmitHandler, ICancelHandler
{
    private ArchetypeComponent? archetype;
    private EntityComponent? entity;

    private enum Act
    {
        Select,
        Submit,
        Cancel,
    }

    /// <summary>Whether the player is asked first: then only <see cref="Event_OnConfirmedSubmit"/> counts.</summary>
    [Authored]
    public bool IgnoreStandardSubmit { get; set; }

    public void HandleSelect(UiEvent data) => tell(Act.Select, data);

    public void HandleSubmit(UiEvent data)
    {
        if (!IgnoreStandardSubmit)
        {
            tell(Act.Submit, data);
        }
    }

    public void HandleCancel(UiEvent data) => tell(Act.Cancel, data);

    public void Event_OnConfirmedSubmit() => tell(Act.Submit, null);

    /// <summary>Counts while the card is the selected one.</summary>
    public void OnSecondaryInput()
    {
        var events = EventSystem.Current;

        if (events.Exists() && events.Selected == Object && archetype is not null
            && Finder.TryFind(out IDetailedCardInputEventHandler<ArchetypeComponent>? handler))
        {
            handler.HandleSecondaryInputOnCard(archetype);
        }
    }

    protected override void dataChanged()
    {
        archetype = data?.TryGetOne<ArchetypeComponent>();
        entity = data?.TryGetOne<EntityComponent>();
    }

    private static void tell<T>(T? card, Act act, UiEvent? cause)
        where T : class
    {
        if (card is null || !Finder.TryFind(out IDetailedCardInputEventHandler<T>? handler))
        {
            return;
        }

        switch (act)
        {
            case Act.Select:
                handler.HandleSelectOnCard(card, cause);
                break;
            case Act.Submit:
                handler.HandleSubmitOnCard(card, cause);
                break;
            default:
                handler.HandleCancelOnCard(card, cause);
                break;
        }
    }

    private void tell(Act act, UiEvent? cause)
    {
        tell(archetype, act, cause);
        tell(entity, act, cause);
    }
}
