using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.board;
using vantrel.match.combat;
using vantrel.match.effects;
using vantrel.match.messages;
using vantrel.match.observing.staff;
using vantrel.match.state;
using vantrel.profile;
using vrk.core.attributes;
using vrk.core.loader;
using vrk.core.match;
using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>Brings the players onto the board once the first hands are settled, and shows how the one falls who has lost.</summary>
public sealed class AvatarEffects : Component
{
    private const string DeathEffectPrefabFolder = "AlternateDeathEffects/";

    /// <summary>What the server calls the usual end, but of the other player.</summary>
    private const string ReverseDeathEffect = "BlowUpOpposite";

    /// <summary>Shows how both players meet.</summary>
    [Authored]
    private SceneObject intro = null!;

    [Authored("avatarInEffect")]
    private SceneObject AvatarInEffect = null!;

    [Authored("premiumAvatarInEffect")]
    private SceneObject PremiumAvatarInEffect = null!;

    [Authored("avatarDeathEffect")]
    private SceneObject AvatarDeathEffect = null!;

    /// <summary>What holds ends that take the whole picture.</summary>
    [Authored("alternate2DVictoryDefeatAnchor")]
    private Transform Alternate2DVictoryDefeatAnchor = null!;

    [Authored]
    private EntityPositionRequester player1EntityPositionRequester = null!;

    [Authored]
    private EntityPositionRequester player2EntityPositionRequester = null!;

    [Authored]
    private SceneObject[] disableWhileMulligan = [];

    /// <summary>Tell staff what each player has made of the first hand.</summary>
    [Authored]
    private Text[] firstHandChoices = [];

    private AnimationMatchData match = null!;
    private bool avatarsShown;

    /// <summary>Whether the first hands are still open. Null as long as that isn't known.</summary>
    private bool? isBeginning;

    /// <summary>Until the players begin to take the hands that they keep, nothing else is to be seen.</summary>
    public bool IsBeginning => isBeginning == true;

    /// <summary>Whether the players meet right now, before the first hands.</summary>
    public bool IsPresenting { get; private set; }

    /// <summary>Shows or hides all that is of no use before the first turn.</summary>
    public void ShowPlaymatHUD(bool isShown) => Array.ForEach(disableWhileMulligan, part => part.SetActive(isShown));

    /// <summary>Says what the player whom a sequence is about has made of the first hand, if staff watch.</summary>
    public static void TellChoice(ReadOnlyAttributes? sequence, bool kept, bool redrawn)
    {
        if (Finder.TryFind(out CurrentMatch? match) && match.IsAdminObserving && Finder.TryFind(out AvatarEffects? players))
        {
            var isFirst = sequence?.GetAttribute(VantrelAttributes.ControllingPlayer).Value?.Equals(match.AnimationEntities?.Player1.Player?.EntityID) == true;
            players.SetPlayerKeptRedrawnParameters(isFirst ? 1 : 2, kept, redrawn);
        }
    }

    /// <summary>Says what a player has made of the first hand.</summary>
    public void SetPlayerKeptRedrawnParameters(int playerNumber, bool kept, bool redrawn) =>
        firstHandChoices[playerNumber - 1].Value = kept ? L.LT("adminObserver.kept") : redrawn ? L.LT("adminObserver.redrawn") : "";

    /// <summary>A match that the player comes back to has its players already. In a new one they have yet to enter.</summary>
    public void SetInitialAvatarVisibility(bool isGameInProgress)
    {
        avatarsShown = isGameInProgress;
        ShowPlaymatHUD(isGameInProgress);

        // Whoever comes back binds to the players anew, who are others in each match.
        foreach (var place in (ReadOnlySpan<EntityPositionRequester>)[player1EntityPositionRequester, player2EntityPositionRequester])
        {
            place.SetActive(isGameInProgress);
            place.ShowEntity = isGameInProgress;
        }
    }

    /// <summary>Shows both players before their first hands are dealt. It ends when that can begin.</summary>
    public IEnumerator DisplayAvatarPresentSlideIn()
    {
        IsPresenting = true;

        try
        {
            for (var meeting = new EffectObject(intro.Copy(Alternate2DVictoryDefeatAnchor)); meeting.Blocking;)
            {
                yield return null;
            }
        }
        finally
        {
            IsPresenting = false;
        }
    }

    /// <summary>Lets the players enter, unless they are there.</summary>
    public IEnumerator AnimateAndEnableAvatars()
    {
        if (avatarsShown)
        {
            yield break;
        }

        avatarsShown = true;
        ShowPlaymatHUD(true);
        var second = StartTask(enter(match.Player2Entity!, delay: 0.1f));
        yield return enter(match.Player1Entity!, delay: 0);
        yield return second;
    }

    /// <summary>Shows how a player loses. It ends when the match may go on.</summary>
    /// <param name="targetPlayer">Who loses.</param>
    /// <param name="animationOverride">The name of another effect than the usual one; empty for that.</param>
    public IEnumerator AnimateGameEnd(EntityID targetPlayer, string animationOverride)
    {
        if (match.Entities?.Find(targetPlayer) is not { } target)
        {
            Log.Error($"Couldn't find entity {targetPlayer} to animate game end.");
            yield break;
        }

        var isOther = animationOverride == ReverseDeathEffect;
        var effect = animationOverride.Length == 0 || isOther ? null : load(animationOverride);

        if (!effect.Exists())
        {
            effect = AvatarDeathEffect;

            if (Finder.TryFind(out CameraShakeAnim? camera))
            {
                camera.AvatarDeath();
            }
        }

        if (isOther)
        {
            target = target == match.Player1Entity ? match.Player2Entity! : match.Player1Entity!;
        }

        if (effect.GetComponent<Is2DAlternateVictoryDefeat>().Exists())
        {
            for (var end = new EffectObject(effect.Copy(Alternate2DVictoryDefeatAnchor)); end.Blocking;)
            {
                yield return null;
            }
        }
        else if (avatarsShown)
        {
            // Whoever gives up over the first hand isn't on the board yet.
            yield return playEffectOnPlayer(target, effect);
        }
    }

    protected override void OnStarted()
    {
        match = AnimationMatchData.Find();
        SetInitialAvatarVisibility(isGameInProgress: false);
    }

    protected override void OnFrame()
    {
        if (!match.Initialized)
        {
            return;
        }

        var begins = match.CurrentPhase == Phases.StartGame && match.Entities!.Player1.Hand is not { Children.Count: > 0 };

        if (begins == isBeginning)
        {
            return;
        }

        if (isBeginning == true)
        {
            StartTask(AnimateAndEnableAvatars());
        }
        else
        {
            SetInitialAvatarVisibility(isGameInProgress: !begins);
            tellChoices();
        }

        isBeginning = begins;
    }

    /// <summary>Staff can come when a player has chosen already.</summary>
    private void tellChoices()
    {
        if (match.CurrentPhase == Phases.StartGame && Finder.TryFind(out CurrentMatch? current) && current.IsAdminObserving
            && current.GameState is VantrelSerializedGameState { MulliganMap: var choices })
        {
            foreach (var (i, player) in new[] { current.Player1AccountID, current.Player2AccountID }.Index())
            {
                var choice = player is null ? 0 : choices.GetValueOrDefault(player);
                SetPlayerKeptRedrawnParameters(i + 1, choice == AdminObserverConstants.MulliganMapKept, choice == AdminObserverConstants.MulliganMapRedrawn);
            }
        }
    }

    private IEnumerator enter(EntityComponent player, float delay)
    {
        placeOf(player).SetActive(true);
        yield return Pause.Seconds(delay);
        yield return playEffectOnPlayer(player, player.TryGetOne<AvatarData>()?.AvatarIsPremium == true ? PremiumAvatarInEffect : AvatarInEffect);
    }

    private EntityPositionRequester placeOf(EntityComponent player) =>
        player == match.Player1Entity ? player1EntityPositionRequester : player2EntityPositionRequester;

    /// <summary>The effect also says whether the player is seen.</summary>
    private IEnumerator playEffectOnPlayer(EntityComponent player, SceneObject prefab)
    {
        var place = placeOf(player);

        if (EffectManager.Play(player, prefab, follows: false) is not { } effect)
        {
            Log.Warning($"Initial doesn't contain {player}");
            place.ShowEntity = true;
            yield break;
        }

        do
        {
            place.ShowEntity = !effect.Hidden;
            yield return null;
        }
        while (effect.Blocking);

        place.ShowEntity = !effect.Hidden;
    }

    private SceneObject? load(string name)
    {
        var found = Loader.Load<SceneObject>(DeathEffectPrefabFolder + name.ToLowerInvariant().Replace('\\', '/'), this);

        if (!found.Exists())
        {
            Log.Error($"Couldn't find game end animation override {name}.");
        }

        return found;
    }
}
