/*
 * Keeps the friends that the session reports, their presence, and at most one open request for a
 * match. Start-up runs through begin(), at once or after the player's demo choice, and publishes
 * the player's status. Presence changes rebuild OnlineFriends. Requests arrive in the two take
 * methods, which store path and opponent; ChallengeFriend and ChallengeAccepted act on them, and
 * forgetRequest clears them when the session reports an end. Views notice changes through Version,
 * so code that alters state without touching a versioned member calls markDirty.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using vantrel.campaigns;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.social;
using vantrel.social.challenges;
using vantrel.social.chat;
using vantrel.social.friends;
using vantrel.tournaments.live;
using vrk.core.account;
using vrk.core.errors;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;
using vrk.core.serverData;
using vrk.core.social;
using vrk.core.social.messages;
using vrk.core.switchboard;

namespace vantrel.social;

/// <summary>The player's friends, as the game server tells them, and who wants to play against whom.</summary>
[LoadedAtSignIn]
public sealed class VantrelSocialProvider : ZarnSocialProvider<Presence, Friend, FriendInvite>, IVantrelSocialProvider
{
    public const int MostFriends = 250;
    private const string socialFeatureName = "socialfeature";

    /// <summary>Whether those who have asked for a match hear that the other one chooses a deck.</summary>
    private const string deckChoiceFeatureName = "challengedeckchoicefeature";

    /// <summary>Whoever doesn't want to be disturbed doesn't want it after a lost session either.</summary>
    private static readonly PerPlayer<StrongBox<bool>> isAway = new(static () => new());

    private MatchmakingProvider? matchmakingProvider;
    /// <summary>
    /// Null until begin() has found it, and Bulwarked reads that as closed.
    /// </summary>
    private FeatureSwitchboard? featureSwitchboard;

    /// <summary>With whom a request is open, whoever has made it.</summary>
    private AccountID? matchRequestOpponent;
    /// <summary>
    /// Belongs to matchRequestOpponent and is set together with it. It means something only while
    /// there is an opponent.
    /// </summary>
    private string matchRequestPath = "";

    /// <summary>Whether the player has said what they play for, where that is asked.</summary>
    private bool hasDemoChoice;

    /// <summary>
    /// Holds a request that somebody else has made. While the player's own request is open this is
    /// empty and matchRequestOpponent is set, which is how the two are told apart.
    /// </summary>
    public VersionedReference<FriendChallenge> CurrentChallenge { get; } = new();

    /// <summary>
    /// Derived from Friends and refilled as a whole by updateOnlineFriendsData.
    /// </summary>
    public VersionedList<Friend> OnlineFriends { get; } = [];

    public int MaxRosterLimit => MostFriends;

    public bool FriendReferralSocialCollapsed { get; set; }

    public bool Bulwarked => !featureSwitchboard.Exists() || !featureSwitchboard.GetStatus(socialFeatureName);

    /// <summary>
    /// A sum rises when any of its parts does: 7, 3 and 2 give 12, and one more friend online gives
    /// at least 13. Until the demo choice is made, changes to the online friends and the challenge
    /// don't count by themselves.
    /// </summary>
    public override ulong Version => awaitsDemoChoice ? base.Version : base.Version + OnlineFriends.Version + CurrentChallenge.Version;

    private bool awaitsDemoChoice => !hasDemoChoice && Prefs.Instance.DemoModeAvailable;

    public Friend? GetFriendByAccountID(AccountID? accountID) => FriendUtil.TryGetFriend(Friends, accountID, out var friend) ? friend : null;

    public FriendInvite? GetIncomingFriendInviteByFriend(Friend friend) =>
        IncomingFriendInvites.FirstOrDefault(invitation => invitation.Inviter == friend);

    /// <summary>The player has said whether they only try the game, or wasn't asked.</summary>
    public void InitializePostDemoModeChoice()
    {
        begin();
        hasDemoChoice = true;
    }

    public void ChallengeFriend(Friend friend)
    {
        if (matchRequestOpponent is not null)
        {
            // The player waits for their answer already, and sees so behind the friends.
            if (matchRequestOpponent.Equals(friend.AccountID))
            {
                hideChat();
                return;
            }

            // One request can be open at a time, so the one with somebody else is turned down
            // before a new one begins.
            ChallengeAccepted(shouldAcceptChallenge: false);
        }

        hideChat();

        if (friend.AvailableForChallenge)
        {
            CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new PlayOutgoingChallengeGame(friend.AccountID)));
        }
        else
        {
            tellUnavailable();
        }

        markDirty();
    }

    public void ChallengeAccepted(bool shouldAcceptChallenge)
    {
        // Without an open request this does nothing, so callers needn't check first.
        if (matchRequestOpponent is not { } opponent)
        {
            return;
        }

        // Cleared before anything else happens, so that OnFrame or a second press doesn't answer
        // the same request again. The local opponent carries the value on.
        matchRequestOpponent = null;

        if (!shouldAcceptChallenge)
        {
            // Also withdraws a request that the player has made, since path and opponent are
            // stored for both directions.
            reject(matchRequestPath, opponent);
        }
        else if (CurrentChallenge.Reference is { IsObserverGameRequest: true } || GetFriendByAccountID(opponent) is not null)
        {
            // Older servers would take it for nonsense.
            if (featureSwitchboard.Exists() && featureSwitchboard.GetStatus(deckChoiceFeatureName))
            {
                session.Write(new ChooseDeckForMatchRequest(matchRequestPath, opponent));
            }

            CommandUtil.Execute(new PlayIncomingChallengeGame(opponent, matchRequestPath));
        }
        else
        {
            tellUnavailable();
        }

        CurrentChallenge.Reference = null;
        hideChat();
        markDirty();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<MatchRequested>(take);
        session.AddListener<MatchRequestSent>(take);
        session.AddListener<MatchRequestRejected>(forgetRequest);
        session.AddListener<MatchRequestCancelled>(forgetRequest);
        OnFriendAdded += updateOnlineFriendsData;
        OnFriendRemoved += forgetPresence;
    }

    protected override void OnFrame()
    {
        // Looked for in each frame until it is there, as it may appear later than this provider.
        if (!matchmakingProvider.Exists())
        {
            Finder.TryFind(out matchmakingProvider);
        }

        // Whatever the player is asked or has asked: they play.
        if (matchRequestOpponent is not null
            && matchmakingProvider.Exists()
            && matchmakingProvider.Initialized
            && matchmakingProvider.Current?.Status is Statuses.InGame or Statuses.GameOver or Statuses.Error)
        {
            // Once a match runs, is over or has failed, an open request can't be followed any
            // more, so it is turned down in the player's name.
            ChallengeAccepted(shouldAcceptChallenge: false);
        }
    }

    protected override IEnumerator initialize()
    {
        // With the choice still open, begin() waits for InitializePostDemoModeChoice.
        if (!awaitsDemoChoice)
        {
            begin();
        }

        yield break;
    }

    /// <summary>
    /// The outer Value is the box of the current player, the inner one the flag in it.
    /// setSelfStatus writes that flag, so the wish to be left alone is there again when a new Self
    /// is made.
    /// </summary>
    protected override Friend generateSelf() => new LocalPlayer(AccountProvider.Find(), isAway.Value.Value ? Presence.Away : Presence.Online);

    protected override void setSelfStatus(string? zarnPresence)
    {
        // A presence that can't be read leaves the present one as it is, for the player as for
        // friends.
        if (convertZarnPresence(zarnPresence) is { } presence)
        {
            Self!.CurrentStatus = presence;
            isAway.Value.Value = presence == Presence.Away;
            markDirty();
        }
    }

    protected override void setFriendStatus(Friend friend, string? zarnPresence)
    {
        if (convertZarnPresence(zarnPresence) is { } presence)
        {
            friend.CurrentStatus = presence;
            updateOnlineFriendsData(friend);
        }
    }

    protected override FriendInvite convertToIncomingFriendInvite(FriendInvitation invitation)
    {
        var inviter = new Friend(invitation.Friend.DisplayName, invitation.Friend.AccountID, Presence.Offline);
        var invite = new FriendInvite(inviter, Self!);
        // Made for what it does to its two parts: it joins invitation and inviter, so that a view
        // given one can find the other.
        _ = new DataComposition(invite, inviter);
        return invite;
    }

    /// <summary>Somebody of whom nobody knows how they are isn't there.</summary>
    protected override Friend convertToFriend(FriendRosterEntry entry) =>
        new(entry.DisplayName, entry.AccountID, convertZarnPresence(entry.Presence) ?? Presence.Offline);

    protected override Friend convertToBlockedUser(FriendRosterEntry entry) => convertToFriend(entry);

    // A session can end at any time, and a friend can be gone before all that was said of them has come.
    protected override void onMinorError(ErrorInfo error) => Log.Warning($"Error in social system: {error}");

    protected override void onFatalError(ErrorInfo error) => Log.Warning($"Fatal error in social system: {error}");

    private static Presence? convertZarnPresence(string? name)
    {
        // Enum.TryParse also accepts the number of a member and blanks around a name. Comparing
        // the printed value with the text turns both away: " Away" parses, but prints as "Away".
        // Null doesn't parse and ends in the warning below.
        if (Enum.TryParse<Presence>(name, out var presence) && $"{presence}" == name && presence != Presence.NONE)
        {
            return presence;
        }

        Log.Warning($"Could not parse to enum value: {name}");
        return null;
    }

    /// <summary>The player is about to look at something else than their friends.</summary>
    private static void hideChat()
    {
        if (Finder.TryFind(out VantrelChatProvider? chat))
        {
            chat.ChatData?.Close();
        }
    }

    private static void tellUnavailable() =>
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("dialog.challengeunavailable.body")));

    private void begin()
    {
        // Who has switched social features off is shown as offline, and the switchboard isn't
        // looked for, so Bulwarked stays true.
        if (Prefs.Instance.SuppressSocialFeatures.Get().Get())
        {
            SetSelfStatus(Presence.Offline);
            return;
        }

        updateOnlineFriendsData(null);
        Finder.TryFind(out featureSwitchboard);
        // Self may already be Away from an earlier session; that is sent on rather than replaced
        // by Online.
        SetSelfStatus(Self?.CurrentStatus ?? Presence.Online);
    }

    private void updateOnlineFriendsData(Friend? changed)
    {
        // Counts everybody anew, whoever has changed. The parameter is there so that the method
        // can serve as handler for OnFriendAdded.
        OnlineFriends.Set(Friends.Where(static friend => friend.IsOnline));
        markDirty();
    }

    /// <summary>Their conversation may still be open. Nobody knows any more how they are.</summary>
    private void forgetPresence(Friend removed)
    {
        // Set before the list is rebuilt, and on the object itself, because an open conversation
        // may still show this friend.
        removed.CurrentStatus = Presence.Offline;
        updateOnlineFriendsData(removed);
    }

    private void reject(string path, AccountID opponent) => session.Write(new RejectMatchWithSpecificClient(path, opponent));

    private void take(MatchRequested message)
    {
        // Without a path or an opponent the request couldn't even be answered, so it is dropped.
        if (message is not { Path: { } path, OpponentID: { } opponent })
        {
            return;
        }

        // The same friend asking again while their request is shown changes nothing. Rejecting it
        // here would turn down the opponent whom the player is about to answer.
        if (CurrentChallenge.Reference is not null && opponent.Equals(matchRequestOpponent))
        {
            Log.Warning("Received MatchRequested from same friend we are actively responding to");
        }
        else if (CurrentChallenge.Reference is not null || Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial
            || SynchronousMatchReadyNotificationLookup.IsCalled)
        {
            // Another request is already shown, or the player is in the tutorial or called to a
            // match. The answer uses the path and opponent of the message, and the stored request
            // stays as it is.
            reject(path, opponent);
        }
        else
        {
            (matchRequestPath, matchRequestOpponent) = (path, opponent);
            CurrentChallenge.Reference = new FriendChallenge(path, opponent, message.Options);
        }
    }

    private void take(MatchRequestSent message)
    {
        // Counts only while matchmaking is really busy with a request to one particular player;
        // otherwise the message is ignored.
        if (matchmakingProvider.Exists() && matchmakingProvider.Initialized && matchmakingProvider.Current?.Request is RequestMatchWithSpecificClient)
        {
            (matchRequestPath, matchRequestOpponent) = (message.Path ?? "", message.OpponentID);
            CurrentChallenge.Reference = null;
            markDirty();
        }
    }

    /// <summary>
    /// Serves for both rejected and cancelled requests. Nothing is sent back, unlike in
    /// ChallengeAccepted, as the session has already reported the end.
    /// </summary>
    private void forgetRequest()
    {
        (matchRequestPath, matchRequestOpponent) = ("", null);
        CurrentChallenge.Reference = null;
        markDirty();
    }
}
