using vantrel.match.selection.messages;
using vantrel.match.state;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>The question who attacks, as the server would ask it if the player had ended all else that they may do.</summary>
internal static class FauxAttackSelection
{
    private const string prompt = "com.brenholtcraft.vantrel.rules.states.AttackPhase.DoState.TargetSelectionPrompt";

    /// <param name="offer">What the player may do, and the server's message that says so.</param>
    /// <param name="message"><inheritdoc cref="Message" path="/param[@name='offer']"/></param>
    public static MultipleSelectionWithTargetsRequired Message(SelectionWithTargetsAndActionsNode offer, SelectionWithTargetsAndActionsRequired message)
    {
        var match = MatchQueues.Find().GetSelectionTimeline!;
        var text = new LocalizableTextVariables(prompt);
        var attackers = message.TargetMap
            .Where(static row => row.SelectableAction!.ActionID == SelectionConstants.AttackAbility)
            .Select(static row => row.EntityID!)
            .ToArray();

        return new MultipleSelectionWithTargetsRequired
        {
            GameID = message.GameID,
            Counter = message.Counter,
            Prompt = text,
            ForcedTargets = [.. AttackDeclaration.ForcedAttackers(offer)],
            TargetMap = attackers.ToDictionary(static attacker => attacker, _ => new MultipleTargetInformation
            {
                TargetPrompt = text,
                NumberToSelect = 1,
                AccountID = match.Player1,
                Targets = [new ExternalAttackersBlockersTargetInfo { Entity = match.Entities!.Player2.Player!.EntityID }],
            }),
        };
    }
}
