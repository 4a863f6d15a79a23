using vantrel.context;
using vantrel.match.emotes;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.totems;

/// <summary>
/// A place where a player's totem can be poked. Whoever pokes it tells the opponent, on whose board the same happens; what the one who
/// pokes sees is up to the totem's template.
/// </summary>
public abstract class TotemSpot : Component
{
    /// <summary>Whose totem it is.</summary>
    [Authored]
    protected Player player;

    /// <summary>Null where nobody plays.</summary>
    protected SessionProvider? session;

    /// <summary>By which both boards know the place.</summary>
    protected abstract string spot { get; }

    private EntityID? owner => idOf(player);

    /// <summary>Shows what comes of a poke.</summary>
    public abstract void Play();

    protected override void OnStarted()
    {
        if (Finder.TryFind(out session))
        {
            session.AddListener<TotemTickleEffect>(handleTickle);
        }
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<TotemTickleEffect>(handleTickle);
        }
    }

    /// <returns>Whether it was sent: nobody pokes before the match, after it, or in somebody else's.</returns>
    protected bool send(string effect)
    {
        if (!Finder.TryFind(out CurrentMatch? match) || match is not { GameID: { } game, InMatch: true, IsObserving: false, ReceivedMatchEndMessage: false }
            || idOf(Player.Player1) is not { } me || owner is not { } poked || !session.Exists())
        {
            return false;
        }

        session.Write(new TotemTickle(game, me, poked, effect));
        return true;
    }

    /// <summary>Somebody else has poked it.</summary>
    protected virtual void receive() => Play();

    private static EntityID? idOf(Player player) =>
        Finder.TryFind(out AnimationMatchData? match) ? (player == Player.Player1 ? match.Player1Entity : match.Player2Entity)?.EntityID : null;

    private void handleTickle(TotemTickleEffect message)
    {
        var muted = ContextObjectUtil.GetContextObjectByComponent<MutedContext>(VantrelEmoteProcessor.ContextName);

        if (muted is not ({ IsMuted: true } or { TickleMuted: true })
            && Finder.TryFind(out CurrentMatch? match) && message.GameID == match.GameID
            && message.TotemPlayer == owner && message.TickleSpot == spot && message.Interacter != idOf(Player.Player1))
        {
            receive();
        }
    }
}
