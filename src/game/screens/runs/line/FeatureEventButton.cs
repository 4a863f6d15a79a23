using vantrel.cards;
using vrk.core.switchboard;
using vrk.core.ui;

namespace vantrel.runs.line;

/// <summary>Closes the button beside it in one kind of run while the server has closed a feature.</summary>
public sealed class FeatureEventButton : Component, ISelectableValidatorWithTooltip
{
    [Authored]
    private string feature = "";

    [Authored]
    private GameModes dependOnMode = GameModes.Draft;

    public bool Validate => Finder.FindOrThrow<EventData>().GameMode != dependOnMode || Finder.FindOrThrow<FeatureSwitchboard>().GetStatus(feature);

    public bool enabled => ActiveAndEnabled;

    public LocalizableText? DisabledTooltip { get; } = new("runs.closed");
}
