using vrk.engine.animation;
using vrk.engine.content;
using vrk.engine.drawing;
using vrk.engine.host;
using vrk.engine.sound;
using vrk.engine.storage;
using vrk.engine.ui;

namespace vrk.engine;

/// <summary>
/// One running game: its clock, scenes and tasks, and the order of a frame. The thread that makes it is its main thread;
/// scene and data change there only. Tests run several side by side, one per thread.
/// </summary>
public sealed class Engine : IDisposable
{
    /// <summary>Tells threads and pool tasks that a game started which game they work for.</summary>
    private static readonly AsyncLocal<Engine?> flowing = new();

    [ThreadStatic]
    private static Engine? current;

    private readonly SynchronizationContext? previousContext;
    private readonly List<Action>[] parts = [[], [], [], []];

    public Engine(IHost host)
    {
        if (current is not null)
        {
            throw new InvalidOperationException("This thread runs a game already. Dispose it first.");
        }

        Host = host;
        Clock = new Clock(() => host.RealTime);
        Context = new MainThreadContext();
        Tasks = new TaskRunner(this);
        Lifecycle = new Lifecycle(this);
        FrameHooks = new FrameHooks(this);
        Destroyer = new Destroyer(this);
        Preferences = Preferences.In(host.DataFolder);
        Drawing = new Drawing(this);
        Animation = new AnimationPass(this);
        Ui = new UiPass(this);
        Display = new Display(this);
        Input = new Input(this);
        Quit = new Quit(host);
        host.Sound = Mixer;
        Join(FramePhase.Input, Display.Fit);
        Join(FramePhase.Input, Input.Read);
        Join(FramePhase.Events, Ui.SendEvents);
        Join(FramePhase.Animation, Animation.Run);
        Join(FramePhase.Drawing, Drawing.Texts.Follow);
        Join(FramePhase.Drawing, Ui.Move);
        Join(FramePhase.Drawing, Ui.Settle);
        current = flowing.Value = this;
        previousContext = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Context);
        Resources = new Resources(this);
        Resources.AddKind(file => new VorbisClip(file), ".ogg");
        Resources.AddKind(Picture.Read, ".png", ".webp", ".jpg");
        Scenes = new Scenes(this) { Source = Resources };
    }

    /// <summary>The game that this thread runs or works for.</summary>
    public static Engine Current =>
        TryCurrent ?? throw new InvalidOperationException("No game runs on this thread, and none started it.");

    public static Engine? TryCurrent => current ?? flowing.Value;

    public IHost Host { get; }

    public Clock Clock { get; }

    public Journal Journal { get; } = new();

    public Scenes Scenes { get; }

    /// <summary>Templates and other assets, by name.</summary>
    public Resources Resources { get; }

    public Drawing Drawing { get; }

    /// <summary>Gives the contents of layout groups their places.</summary>
    public Layout Layout { get; } = new();

    public Display Display { get; }

    public Input Input { get; }

    public Quit Quit { get; }

    /// <summary>What the sound output plays.</summary>
    public Mixer Mixer { get; } = new();

    /// <summary>The player's settings on this device.</summary>
    public Preferences Preferences { get; }

    /// <summary>The main thread's synchronisation context: what is posted here runs at the beginning of the next frame.</summary>
    public MainThreadContext Context { get; }

    internal TaskRunner Tasks { get; }

    internal Lifecycle Lifecycle { get; }

    internal FrameHooks FrameHooks { get; }

    internal Destroyer Destroyer { get; }

    internal AnimationPass Animation { get; }

    internal UiPass Ui { get; }

    internal TagIndex Tags { get; } = new();

    /// <summary>Those that are enabled. Not a <see cref="PerGame{T}"/>: persistent ones go on after a restart.</summary>
    internal List<Collider> Colliders { get; } = [];

    /// <inheritdoc cref="Colliders"/>
    internal List<SoundController> SoundControllers { get; } = [];

    /// <inheritdoc cref="Colliders"/>
    internal List<SoundListener> SoundListeners { get; } = [];

    internal PerGameValues Values { get; } = new();

    /// <summary>Those that a restart leaves alone.</summary>
    internal PerGameValues LastingValues { get; } = new();

    /// <summary>Adds a part of the engine to each frame. Parts of one phase run in the order in which they were added.</summary>
    public void Join(FramePhase phase, Action run) => parts[(int)phase].Add(run);

    /// <summary>Runs one frame, which took this many seconds of real time.</summary>
    public void RunFrame(double elapsed)
    {
        CheckThread();
        Clock.Advance(elapsed);
        runParts(FramePhase.Input);
        Context.Run();

        FrameHooks.Prepare();
        Scenes.FinishLoads();

        while (Clock.TakeFixedStep())
        {
            Tasks.RunFixedStep();
        }

        runParts(FramePhase.Events);
        FrameHooks.RunFrame();
        Tasks.RunFrame();

        FrameHooks.Prepare();
        runParts(FramePhase.Animation);

        FrameHooks.RunLate();

        // The game makes missing views in its late hooks. They are brought up to date before anything is drawn.
        FrameHooks.Prepare();
        runParts(FramePhase.Animation);

        runParts(FramePhase.Drawing);
        Display.Show();
        Tasks.RunEndOfFrame();
        Destroyer.DestroyMarked();
        Scenes.Change();
        Preferences.WriteIfRequested();
        Quit.Decide();
    }

    /// <summary>Refuses work that belongs to the main thread.</summary>
    public void CheckThread()
    {
        if (!Context.IsMainThread)
        {
            throw new InvalidOperationException(
                "The scene changes on the main thread only. Await on the main thread or post to Engine.Current.Context.");
        }
    }

    /// <summary>Ends the game: everything is destroyed with its last hooks, the persistent objects too.</summary>
    public void Dispose()
    {
        if (current != this)
        {
            return;
        }

        Scenes.DestroyAll();
        Resources.Clear();
        Preferences.Write();
        Values.Clear();
        LastingValues.Clear();
        Drawing.Dispose();
        Host.Sound = null;
        current = flowing.Value = null;
        SynchronizationContext.SetSynchronizationContext(previousContext);
    }

    private void runParts(FramePhase phase)
    {
        foreach (var run in parts[(int)phase])
        {
            try
            {
                run();
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }
}
