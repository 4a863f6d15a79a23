namespace vrk.core.input.contexts;

/// <summary>What happens at some of the named inputs.</summary>
public class InputAction
{
    [Authored]
    public string InputId = "";

    [Authored]
    public string[] AdditionalInputIds = [];

    [Authored]
    public SceneEvent? Action;

    public IEnumerable<string> InputIds => [InputId, .. AdditionalInputIds];
}
