using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.match;

/// <summary>What those outside of matches have to know of the present one, or the last one. A service of the scene.</summary>
public interface ICurrentMatch
{
    bool InMatch { get; }

    /// <summary>Which match against the computer it is; null for all others.</summary>
    SolitaireID? SolitaireID { get; }

    /// <summary>What asks for the same match once more; null if nothing does.</summary>
    IRequest? RetryCommand { get; }
}
