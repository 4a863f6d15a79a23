using System.Collections;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.options;

/// <summary>Does what signs the player out, be it for a moment, if the screen may be left. Where a match goes on without them they are asked.</summary>
/// <param name="deed">What the player has chosen, as they have read it.</param>
/// <param name="way">Does it.</param>
internal sealed class LeaveSession(LocalizedString deed, IEnumerator way) : Command
{
    protected override IEnumerator execute()
    {
        if (CurrentMatch.Instance is var match && match.Exists() && match.GoesOnAlone)
        {
            var question = BinaryPrompt.BeforeLoss("session.disconnect.inMatch", "match.resign.stay", deed, deed);
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, question);

            // Who hears meanwhile how it has ended wants to see that.
            if (!question.Result || !match.GoesOnAlone)
            {
                yield break;
            }
        }

        yield return new EndorseSceneTransition().ThenMaybe(way);
    }
}
