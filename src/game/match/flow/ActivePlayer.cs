using System.Collections;
using vantrel.match.guidance;
using vantrel.match.guidance.triggers;
using vantrel.match.state;
using vrk.core.match.commands;
using vrk.core.match.messages;
using vrk.core.rendering;

namespace vantrel.match.flow;

/// <summary>Shows that it is somebody else's turn, and lets the players see it before anything happens there.</summary>
[method: MessageCommandConstructor]
public sealed class ActivePlayer(ActivePlayerSet message) : Command
{
    private const float timeToSee = 0.5f;

    protected override IEnumerator execute()
    {
        var active = AnimationMatchData.Find().ActivePlayer;
        var isNext = active.Value is { } before && before != message.AccountID;
        active.Value = message.AccountID;
        yield return ClientEventResponder.Ask(new PlayerSwapTrigger());

        if (isNext && Finder.TryFind(out RendererManager? _))
        {
            yield return Pause.Seconds(timeToSee);
        }
    }
}
