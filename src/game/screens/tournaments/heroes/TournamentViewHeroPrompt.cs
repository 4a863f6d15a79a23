using vantrel.navigation;
using vantrel.prompts;
using vrk.core.ui.prompts;

namespace vantrel.tournaments.heroes;

/// <summary>Shows a hero with all that they have learned, and when they learn more. Each screen can have a look of its own for it.</summary>
/// <param name="data">The hero, their upgrades, and the league in which they are.</param>
public sealed class TournamentViewHeroPrompt(DataComposition data) : DismissablePrompt, IPromptWithData, IPrefabPrompt
{
    public DataComposition PromptData => data;

    public IEnumerable<string> PrefabLookupTags => [$"{VtrScenesUtil.GetCurrentVtrScene()}"];
}
