using vantrel.navigation;
using vrk.core.ui;

namespace vantrel.runs.line;

/// <summary>Closes the button beside it while the server keeps the kind of run closed in which the player is.</summary>
public sealed class FeatureEventButton : Component, ISelectableValidatorWithTooltip
{
    public bool Validate => !ScreenFeature.IsClosed(Finder.FindOrThrow<EventData>().GameMode);

    public bool enabled => ActiveAndEnabled;

    public LocalizableText? DisabledTooltip { get; } = new("landing.closed");
}
