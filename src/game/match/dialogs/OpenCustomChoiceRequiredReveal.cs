using vrk.core.match.selection.choices;

namespace vantrel.match.dialogs;

/// <summary>The same for options that were hidden until now.</summary>
public sealed class OpenCustomChoiceRequiredReveal(ICustomChoice choice) : OpenCustomChoiceRequired(choice);
