using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.engine.ui;

namespace vantrel.cards.zoom;

/// <summary>Tells what the player looks at.</summary>
public static class MozPointer
{
    /// <summary>The button that shows it at once. Those who don't point have no other way.</summary>
    private const string action = "Moz";

    public static bool IsAsked => InputDetector.Current is var keys && keys.Exists() && keys.ButtonIsDown(action);

    /// <summary>Whether they have just pressed it.</summary>
    public static bool WasAsked => InputDetector.Current is var keys && keys.Exists() && keys.ButtonWasPressed(action);

    /// <summary>Finds the nearest of its kind under the mouse or a finger, or around or in what keys have selected; null if there is none.</summary>
    public static T? Find<T>(InputManager input)
        where T : class
    {
        if (EventSystem.Current.UsesKeys())
        {
            return IsAsked ? FindSelected<T>() : null;
        }

        if (input.Presses.Count == 0)
        {
            return input.Cursor?.GetComponentFromSample<T>();
        }

        // A mouse that presses is about to do something; a finger that stays wants to know more.
        for (var i = input.Presses.Count - 1; i >= 0 && input.Cursor is null; i--)
        {
            if (input.Presses[i] is { Up: null, IsResting: false, Current: { Hit: not null } sample })
            {
                return sample.GetComponentFromSample<T>();
            }
        }

        return null;
    }

    /// <summary>Finds the nearest of its kind around or in what keys have selected, before they ask for it; null if there is none.</summary>
    public static T? FindSelected<T>()
        where T : class =>
        EventSystem.Current.UsesKeys() && EventSystem.Current!.Selected is var selected && selected.Exists()
            ? selected.GetComponentInParents<T>() ?? selected.GetComponentInChildren<T>()
            : null;
}
