using vantrel.match.state;

namespace vantrel.match.flow.entities;

/// <summary>A change that is made at once.</summary>
public abstract class EntityCommand : TemporallyEnforcedCommand
{
    protected sealed override void apply() => apply(AnimationMatchData.Find().Entities!);

    /// <param name="match">As the player sees it.</param>
    protected abstract void apply(VantrelEntities match);
}
