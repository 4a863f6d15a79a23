/*
 * Starts the warcry animation of the active side, or of Player1 if no side is active, and holds
 * the sequence while it blocks.
 */
using System.Collections;
using vantrel.match.combat;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.match.commands;

namespace vantrel.match.sequences.fights;

/// <summary>An attacker calls. The match goes on once the call was seen.</summary>
[method: MessageCommandConstructor]
public sealed class WarcryEffectCommand(WarcryEffect message) : Command, ISuppressableCommand
{
    /// <summary>In seconds.</summary>
    private const double patience = 10;

    public bool Suppressed { get; set; }

    protected override IEnumerator execute()
    {
        var match = AnimationMatchData.Find();
        var attacker = match.ActiveSide ?? Player.Player1;
        var call = Suppressed ? null : Finder.FindAll<WarcryAnimator>().Find(sign => sign.Player == attacker);

        if (!call.Exists())
        {
            yield break;
        }

        call.AnimateWarcry(message.Amount);

        // The wait ends when the animator is gone, stops blocking or 10 seconds have passed, so a
        // stuck animation can't hold up the match.
        for (var end = Time.Now + patience; call.Exists() && call.Blocking && Time.Now < end;)
        {
            yield return null;
        }
    }
}
