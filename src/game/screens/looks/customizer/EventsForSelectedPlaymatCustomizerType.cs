/*
 * Compares the controller's selected type with the last one told on each frame, and on a change
 * tells every listed entry whether it is the one.
 */
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Says which kind the player looks at.</summary>
public sealed class EventsForSelectedPlaymatCustomizerType : Component
{
    [Authored]
    private PlaymatCustomizerController? controller;

    [Authored]
    private List<EventsForSelectionType> onSelectedEvents = [];

    /// <summary>
    /// As long as the controller is at this value too, nothing is told.
    /// </summary>
    private SelectionType lastSelectionType = SelectionType.Uninitialized;

    protected override void OnStarted()
    {
        // OnFrame reads the controller without a check, so the component switches itself off here.
        if (!controller.Exists())
        {
            Log.Error("EventsForSelectedPlaymatCustomizerType requires a serialized controller.");
            Enabled = false;
        }
    }

    protected override void OnFrame()
    {
        if (controller!.SelectedType is var type && type != lastSelectionType)
        {
            lastSelectionType = type;
            tell(type);
        }
    }

    /// <summary>What goes does so first: some objects are there for several kinds.</summary>
    private void tell(SelectionType type)
    {
        // False sorts before true. With kinds A, B and C and B selected, A and C get false, then B
        // gets true, so an object shared by A and B ends up on.
        foreach (var one in onSelectedEvents.OrderBy(one => one.SelectionType == type))
        {
            one.OnSelected.Invoke(one.SelectionType == type);
        }
    }

    public sealed class EventsForSelectionType
    {
        [Authored]
        public SelectionType SelectionType { get; set; }

        [Authored]
        public SceneEvent<bool> OnSelected { get; } = new();
    }
}
