using vrk.core.input.presses;
using vrk.core.input.presses.filters;

namespace vrk.core.animation.parameters;

/// <summary>Turns a bool over when a press begins and again when it ends, if it suits all filters on the object.</summary>
public sealed class ToggleParameterOnPress() : ParameterSetter("ComboPressed")
{
    private readonly List<PressFilter> filters = [];

    protected override void OnCreated() => Object.GetComponents(filters);

    protected override void OnStarted() => InputManager.Find().AddListener<PressEvent>(answer);

    private void answer(PressEvent raised)
    {
        if (ActiveAndEnabled && filters.Match(raised.Press))
        {
            toggle();
        }
    }
}
