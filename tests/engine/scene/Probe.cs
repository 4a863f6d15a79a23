namespace vrk.engine.tests.scene;

/// <summary>Writes down its hooks in the order in which they run, and does what a test asks for in one of them.</summary>
public sealed class Probe : Component
{
    private static readonly PerGame<List<string>> trace = new(() => []);

    [Authored]
    public string Label = "";

    [Authored]
    public ProbeActions Actions = new();

    public static List<string> Trace => trace.Value;

    /// <summary>Everything written since the last call, in one line.</summary>
    public static string TakeTrace()
    {
        var line = string.Join(' ', Trace);
        Trace.Clear();
        return line;
    }

    public static Probe Make(string label, Transform? parent = null, string hook = "", Action<Probe>? action = null)
    {
        // Inactive until it is filled, so that no hook runs too early.
        var owner = new SceneObject(label, parent);
        owner.SetActive(false);
        var probe = owner.AddComponent<Probe>();
        probe.Label = label;
        probe.Actions = new ProbeActions { Hook = hook, Action = action };
        owner.SetActive(true);
        return probe;
    }

    protected override void OnCreated() => note("created");

    protected override void OnEnabled() => note("enabled");

    protected override void OnStarted() => note("started");

    protected override void OnFrame() => note("frame");

    protected override void OnLateFrame() => note("late");

    protected override void OnDisabled() => note("disabled");

    protected override void OnDestroyed() => note("destroyed");

    private void note(string hook)
    {
        Trace.Add(Label + "." + hook);

        if (Actions.Hook == hook && Actions.Action is { } action)
        {
            Actions.Hook = "";
            action(this);
        }
    }
}

/// <summary>Shared by a probe and its copies; each action runs once.</summary>
public sealed class ProbeActions
{
    public string Hook { get; set; } = "";

    public Action<Probe>? Action { get; init; }
}
