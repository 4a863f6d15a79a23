using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match.messages;
using vrk.core.match.selection.messages;
using vrk.core.match.sequences;

namespace vantrel.match.flow;

/// <summary>Says what the player has to see before they can choose what comes after it.</summary>
public static class ZuzizudaRules
{
    /// <summary>The sequence in which something is shown once more.</summary>
    public const string Replay = "Replay";

    public static bool IsBlocker(SequenceElement element)
    {
        if (element.Sequence is not { } sequence)
        {
            return isBlocker(element.Message);
        }

        if (sequence.Name != Replay)
        {
            foreach (var part in sequence.Elements)
            {
                if (IsBlocker(part))
                {
                    return true;
                }
            }
        }

        return false;
    }

    private static bool isBlocker(IGameMessage? message) => message switch
    {
        AttributeModified { Attribute: { } attribute } => attribute.Name == VantrelAttributes.Phase.Key && !isOwnMainPhase(attribute),
        ActivePlayerSet => true,
        ISelectionParams selection => selection.Params?.GetValueOrDefault("AnimationBlocked") is true,
        _ => false,
    };

    /// <summary>Whether the turn goes on to where the player can do something, and nothing has happened since it began.</summary>
    private static bool isOwnMainPhase(BaseAttribute phase) =>
        phase.ObjectValue is Phases.MainPhase && Finder.TryFind(out AnimationMatchData? match) && match.CurrentPhase == Phases.StartPhase;
}
