using vantrel.server.matches.decisions;

namespace vantrel.server.matches.computer;

/// <summary>Whoever decides for one side of a match without being a person.</summary>
internal interface IPlayer
{
    Answer Decide(Match match, Decision decision);
}
