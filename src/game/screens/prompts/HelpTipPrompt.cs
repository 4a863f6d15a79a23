namespace vantrel.prompts;

/// <summary>Explains something of the game. A tip without a template of its own has the one that all tips share.</summary>
public sealed class HelpTipPrompt(IEnumerable<string> tags, DataComposition tipData) : DismissablePrefabPrompt([.. tags, "HelpTipPrompt"], tipData);
