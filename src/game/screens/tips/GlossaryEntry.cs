using vrk.engine.drawing;

namespace vantrel.tips;

/// <summary>A word of the glossary, which leads to what explains it.</summary>
public sealed class GlossaryEntry : Component
{
    [Authored]
    private Text label = null!;

    private TipGlossaryProvider glossary = null!;
    private string explanation = "";

    public void Show(TipGlossaryProvider provider, string word, string text) => (glossary, label.Value, explanation) = (provider, word, text);

    public void SelectEntry() => glossary.JumpToEntry(label.Value, explanation);
}
