/*
 * Passes the deck's permissions on to the scene as bool events. Whenever dirtyUpdate runs, the
 * events are raised with the current values, false included, so listeners can switch things off
 * again as well as on.
 */
using vantrel.decks.model;

namespace vantrel.decks.select.display;

/// <summary>Tells what may be done with a deck.</summary>
public sealed class EventsForDeckPermissions : VersionedSubscriber<DeckPermissionsData>
{
    [Authored("onAllowClone")]
    private SceneEvent<bool> onAllowClone { get; } = new();

    [Authored("onAllowDelete")]
    private SceneEvent<bool> onAllowDelete { get; } = new();

    [Authored("onAllowEdit")]
    private SceneEvent<bool> onAllowEdit { get; } = new();

    [Authored("onForbidEdit")]
    private SceneEvent<bool> onForbidEdit { get; } = new();

    protected override void dirtyUpdate()
    {
        onAllowClone.Invoke(Model!.AllowClone);
        onAllowDelete.Invoke(Model.AllowDelete);
        onAllowEdit.Invoke(Model.AllowEdit);
        // The opposite of the event before, for what should show when editing is barred: AllowEdit
        // false sends false there and true here.
        onForbidEdit.Invoke(!Model.AllowEdit);
    }
}
