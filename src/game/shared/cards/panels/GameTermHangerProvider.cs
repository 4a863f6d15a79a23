using vantrel.cards.data;

namespace vantrel.cards.panels;

/// <summary>Explains the words of the game that a card uses, each once, if they aren't keywords that it has itself.</summary>
public sealed class GameTermHangerProvider : HangerProvider
{
    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (!mozTarget.TryGetOne(out HangerData? words))
        {
            return;
        }

        var place = HangerEntry.Term;

        foreach (var word in words.KeywordsAndGameTerms.Distinct())
        {
            place++;

            if (word != "GoesToVoidAbility" && !words.Keywords.Contains(word))
            {
                explain(hangers, explanationOf(word == "EntombRef" ? "entomb" : word), place);
            }
        }
    }
}
