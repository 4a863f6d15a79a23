using vantrel.prompts;
using vrk.core.ui.prompts;

namespace vantrel.tournaments.bracket;

/// <summary>Shows a live round that isn't the one that the player is in now.</summary>
public sealed class TournamentBracketViewPrompt(DataComposition data) : DismissablePrompt, IPromptWithData
{
    public DataComposition PromptData => data;
}
