using vantrel.context;
using vantrel.match.emotes;
using vantrel.match.state;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.totems.triggers;

/// <summary>Has a totem answer to something about one player. Outside of a match there is nothing to answer to.</summary>
public abstract class TotemTrigger<T> : VersionedView<T>
    where T : class, IVersionedModel
{
    [Authored]
    protected Animator animator = null!;

    /// <summary>Whom it watches.</summary>
    [Authored]
    protected Player player;

    private MutedContext? muted;

    /// <summary>Whether the opponent isn't heard for the rest of the match.</summary>
    protected bool isOpponentMuted => muted is { IsMuted: true };

    /// <summary>Whether totems keep still, by an option of the player.</summary>
    protected bool isTickleMuted => muted is { TickleMuted: true };

    protected sealed override void OnStarted()
    {
        base.OnStarted();
        muted = ContextObjectUtil.GetContextObjectByComponent<MutedContext>(VantrelEmoteProcessor.ContextName);

        if (Finder.TryFind(out AnimationMatchData? match) && match.Entities is { } entities
            && (player == Player.Player1 ? entities.Player1 : entities.Player2).Player is { } watched)
        {
            Model = find(watched);
            begin();
        }
    }

    protected abstract T find(EntityComponent player);

    /// <summary>The model is there, as it is now.</summary>
    protected virtual void begin()
    {
    }
}
