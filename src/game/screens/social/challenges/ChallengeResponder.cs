using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.social.chat;
using vantrel.social.friends;
using vrk.engine.content;
using vrk.engine.text;

namespace vantrel.social.challenges;

/// <summary>Asks the player whenever somebody wants to play against them, and tells them if that is over before they have answered.</summary>
public sealed class ChallengeResponder : VersionedView<VersionedReference<FriendChallenge>>
{
    /// <summary>Longer ones are smaller, to stay on their line.</summary>
    private const int longName = 16;

    private const string overMessage = "dialog.challengecancelled.body";

    private BinaryPrompt? challengePrompt;

    /// <summary>About what it asks.</summary>
    private FriendChallenge? asked;

    private OkPrompt? lastWord;
    private IVantrelSocialProvider socialProvider = null!;
    private VantrelChatProvider chatProvider = null!;

    /// <summary>Who wants to play, for what shows them beside the question.</summary>
    public DataComposition? Challenger { get; private set; }

    protected override void OnStarted()
    {
        base.OnStarted();
        socialProvider = Finder.FindOrThrow<IVantrelSocialProvider>();
        chatProvider = VantrelChatProvider.Find();
        Model = socialProvider.CurrentChallenge;
    }

    protected override void dirtyUpdate()
    {
        var challenge = Model!.Reference;

        // While a screen loads, a challenge can be taken back and the next one come at once.
        if (challengePrompt is { } question && challenge != asked)
        {
            challengePrompt = null;
            question.Resolve(question.ValidChoices.First());

            if (challenge is null)
            {
                CommandUtil.Execute(tellThatItIsOver());
            }
        }

        if (challenge is not null && challengePrompt is null)
        {
            CommandUtil.Execute(ask(challenge));
        }
    }

    private IEnumerator ask(FriendChallenge challenge)
    {
        chatProvider.ChatData?.Close();
        var question = new ChallengePrompt(describe(challenge));
        (challengePrompt, asked) = (question, challenge);
        lastWord?.Dismiss();
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question, VantrelPromptDisplayData.UntilRead);

        // It was taken back meanwhile.
        if (challengePrompt != question)
        {
            yield break;
        }

        challengePrompt = null;
        var accepts = (bool)question.Result;

        if (accepts)
        {
            var leaving = new EndorseSceneTransition();
            yield return leaving;
            accepts = leaving.Status.Succeeded;

            // The player took their time to leave.
            if (Model!.Reference != challenge)
            {
                yield return tellThatItIsOver();
                yield break;
            }
        }

        socialProvider.ChallengeAccepted(accepts);
    }

    /// <summary>The next challenge takes its place: whoever asks again and again leaves one thing to close, not a pile.</summary>
    private DisplayVantrelPrompt tellThatItIsOver()
    {
        lastWord = new OkPrompt(overMessage);
        return new DisplayVantrelPrompt(VantrelModalScope.Session, lastWord);
    }

    private string describe(FriendChallenge challenge)
    {
        if (challenge.IsObserverGameRequest)
        {
            return "adminObserver.invite.received";
        }

        var friend = socialProvider.GetFriendByAccountID(challenge.OpponentID);
        Challenger = friend?.Composition;
        var name = friend?.Screenname is { Length: > 0 } known ? Markup.Escape(known) : L.LT("social.challenge.genericfriend");
        var size = friend?.Screenname.Length > longName ? 30 : 52;
        return $"{L.LT("social.challenge.description")}\n<size={size}><b>{name}</b></size>";
    }
}
