using vantrel.match.selection;
using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.match.board;

/// <summary>Tells what of the match the player looks at: below the mouse or a finger, or where keys and gamepads have come to.</summary>
internal static class PointedEntity
{
    public static EntityComponent? Find(InputManager input)
    {
        if (EventSystem.Current.UsesKeys())
        {
            return EventSystem.Current.GetSelected<SubscriptionProvider>() is var selected && selected.Exists()
                ? selected.Data?.TryGetOne<EntityComponent>()
                : null;
        }

        if (input.Cursor?.Hit is { } hit)
        {
            return SelectionUtil.GetEntityFromHit(hit);
        }

        for (var i = 0; i < input.Presses.Count; i++)
        {
            if (input.Presses[i] is { IsResting: false, Current.Hit: { } pressed })
            {
                return SelectionUtil.GetEntityFromHit(pressed);
            }
        }

        return null;
    }
}
