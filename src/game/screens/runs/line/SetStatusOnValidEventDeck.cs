using vantrel.decks.formats;
using vantrel.localization;
using vrk.core.ui;

namespace vantrel.runs.line;

/// <summary>Shows objects by whether the deck of a run can be played.</summary>
public class SetStatusOnValidEventDeck : VersionedSubscriber<EventAvatarData>
{
    [Authored]
    private bool statusToSetWhenValid;

    [Authored]
    private bool statusToSetWhenInvalid;

    [Authored]
    private SceneObject[] objectsToSet = [];

    protected override ulong version =>
        base.version + Versions.Of(Model!.PlayerDeck) + Model.GetOne<DeckFormatData>().Version + Finder.FindOrThrow<DeckValidationProvider>().Version;

    protected override void dirtyUpdate() =>
        setStatusFromValidity(EventDecks.IsValid(Model!.PlayerDeck, Model.GetOne<DeckFormatData>()) ? statusToSetWhenValid : statusToSetWhenInvalid);

    protected virtual void setStatusFromValidity(bool status) => Array.ForEach(objectsToSet, one => one.SetActive(status));
}

/// <summary>Has a say in whether the control beside it can be used, and tells why not: the deck can't be played, or a match is on its way.</summary>
public sealed class SetInteractableOnValidEventDeck : SetStatusOnValidEventDeck, ISelectableValidatorWithTooltip
{
    private bool isValid = true;

    public bool Validate => isValid && !(Finder.TryFind(out EventRenderer? run) && run.IsGameQueueRequestInProgress());

    public bool enabled => ActiveAndEnabled;

    public LocalizableText? DisabledTooltip
    {
        get
        {
            EventDecks.IsValid(Model!.PlayerDeck, Model.GetOne<DeckFormatData>(), out var errors);
            return new UnlocalizedText($"{L.LT("runs.deck")}\n{ValidationError.Describe(errors)}".TrimEnd());
        }
    }

    protected override void setStatusFromValidity(bool status) => isValid = status;
}
