/*
 * Passes animation events on to the interaction points gathered once at the start, which then join
 * or leave the gamepad's choice.
 */
namespace vantrel.match.totems;

/// <summary>Lets a totem's animations say which of its places can be poked.</summary>
public sealed class TotemAnimatorInteractionPointControl : Component
{
    private readonly List<TotemInteractionPoint> interactionPoints = [];

    public void Event_SetInteractionPointTrue(string name) => set(name, isValid: true);

    public void Event_SetInteractionPointFalse(string name) => set(name, isValid: false);

    protected override void OnStarted() => Object.GetComponentsInChildren(interactionPoints, true);

    private void set(string name, bool isValid)
    {
        // Compared at each call, as a point without an ID takes its object's name only when it
        // starts. Points with equal IDs switch together.
        foreach (var point in interactionPoints.Where(point => point.InteractionID == name))
        {
            point.SetInteractionPointState(isValid);
        }
    }
}
