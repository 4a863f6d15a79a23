using vantrel.match.messages;
using vrk.core.match.messages;
using vrk.core.match.selection.messages;

namespace vantrel.match.flow;

/// <summary>What concerns only the player's choices, not what is seen of the match.</summary>
public static class ZuzizudaIgnoredMessages
{
    public static bool IsIgnored(IGameMessage? message) =>
        message is SelectionMessage or SelectionFinished
            or EffectPlayed { EffectMessage: InitialCombatant }
            or RunClientAction { ClientAction: not { IsShown: true } };
}
