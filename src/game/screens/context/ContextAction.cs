/*
 * Begins or ends the context object of one name when a scene event calls PerformAction, as the
 * component's settings say.
 */
namespace vantrel.context;

/// <summary>Lets scene events create or remove a context object.</summary>
public sealed class ContextAction : Component
{
    [Authored]
    private string contextName = "";

    [Authored]
    private ActionType action;

    public enum ActionType
    {
        Begin = 0,
        End = 1,
    }

    public void PerformAction()
    {
        switch (action)
        {
            // Must stand before the plain Begin, as the first case that matches wins: an object
            // already there is kept with what it holds.
            case ActionType.Begin when ContextObjectUtil.HasContextObject(contextName):
                break;
            case ActionType.Begin:
                ContextObjectUtil.CreateContextObject(contextName);
                break;
            case ActionType.End:
                ContextObjectUtil.CleanupContextObject(contextName, warnIfMissing: true);
                break;
            default:
                throw new InvalidOperationException($"Unidentified action type: {action}");
        }
    }
}
