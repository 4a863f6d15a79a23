using vantrel.cards;
using vantrel.context;
using vantrel.data;

namespace vantrel.navigation;

/// <summary>Removes its object where the player has come to play one of some modes.</summary>
public sealed class DestroyInGameModeByContext : Component
{
    /// <summary>The context that knows the mode.</summary>
    [Authored]
    private string contextName = "";

    [Authored]
    private List<GameModes> modesToDestroyIn = [];

    [Authored]
    private bool failSilently;

    protected override void OnEnabled()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<GameModeData>(contextName) is { } context)
        {
            if (modesToDestroyIn.Contains(context.Mode))
            {
                Object.Destroy();
            }
        }
        else if (!failSilently)
        {
            Log.Error($"No GameMode context was found with context name {contextName} by {this}");
        }
    }
}
