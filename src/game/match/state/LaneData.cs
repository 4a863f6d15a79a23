using vrk.core.match;

namespace vantrel.match.state;

/// <summary>A player's field, with the one that it lies opposite. It changes with either.</summary>
public sealed class LaneData(EntityComponent thisLane) : DataComponent, IVersionedModel
{
    private ulong cachedOtherLaneVersion;
    private ulong otherLaneVersion = 1;

    public EntityComponent ThisLane { get; } = thisLane;

    /// <summary>Null until the opponent's field is known.</summary>
    public EntityComponent? OtherLane { get; private set; }

    public ulong Version
    {
        get
        {
            if (OtherLane is not null && OtherLane.Version != cachedOtherLaneVersion)
            {
                cachedOtherLaneVersion = OtherLane.Version;
                otherLaneVersion++;
            }

            return ThisLane.Version + otherLaneVersion;
        }
    }

    public void SetOtherLane(EntityComponent other)
    {
        OtherLane = other;
        cachedOtherLaneVersion = 0;
    }
}
