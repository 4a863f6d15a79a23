using vrk.engine.content;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.testing;

/// <content>What is in the game, and what a test puts there.</content>
public partial class HeadlessGame
{
    /// <summary>
    /// The parts of the input for controls, as every scene has it, without what only the game itself can have. The program of the test
    /// needs vrk.core for them.
    /// </summary>
    public const string EventParts = """
        <EventSystem/>
        <CompositeInputModule typeIdentifier="MouseOrTouch" activationStrategy="MouseOrTouch" navigationStrategy="None"
          eventDispatchStrategy="Pointer" allowPersistentSelection="false"/>
        <CompositeInputModule typeIdentifier="Gamepad" activationStrategy="Gamepad" navigationStrategy="Axial" eventDispatchStrategy="Selected"/>
        <KorrinInputDetector buttons="Submit, Cancel" axes="Horizontal, Vertical"/>
        <ActivateModuleOnMouseOrTouchInput activationStrategy="MouseOrTouch"/>
        <ActivateModuleOnGamepadInput activationStrategy="Gamepad"/>
        <PointerEventDispatcher eventDispatchStrategy="Pointer"/>
        <SelectedObjectEventDispatcher eventDispatchStrategy="Selected"/>
        <NoNavigationNavigator navigationStrategy="None"/>
        <AxialSelectionNavigator navigationStrategy="Axial"/>
        <ContextualOnActivationSelector/>
        <TabNavigation/>
        <InputContextManager/>
        <GlobalInputDispatcher/>
        <CurrentInputModuleType/>
        """;

    private FolderSource? ownSource;
    private int built;

    private string ownContent => Path.Combine(folder, "content");

    /// <summary>Adds a component on a new object of its own.</summary>
    public T Add<T>(string? name = null, Transform? parent = null)
        where T : Component, new() => new SceneObject(name ?? typeof(T).Name, parent).AddComponent<T>();

    /// <summary>Loads a scene in place of the others and lets it come to rest.</summary>
    public void Open(string scene)
    {
        Engine.Scenes.Load(scene);
        Settle();
    }

    /// <summary>Writes a content file, such as "ui/Row", which counts in place of a shipped one with that name.</summary>
    public void Write(string name, string xml)
    {
        var file = Path.Combine(ownContent, name + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, xml);

        if (ownSource is null && Host.ContentFolder != ownContent)
        {
            ownSource = new FolderSource(ownContent);
            Engine.Resources.Sources = Engine.Resources.Sources.Insert(0, ownSource);
        }
        else
        {
            // Has the game look again for what it missed before.
            Engine.Resources.Sources = [.. Engine.Resources.Sources];
        }
    }

    /// <summary>
    /// Builds an object as a template would: <c>game.Build&lt;Button&gt;("&lt;Button onClick='@row.Select'/&gt;&lt;Row id='row'/&gt;")</c>.
    /// </summary>
    /// <param name="parts">Its components and children.</param>
    /// <param name="settings">Its own attributes, such as <c>size='20 20'</c>.</param>
    public T Build<T>(string parts, string settings = "")
        where T : Component
    {
        var name = $"Built{++built}";
        Write(name, $"<Template {settings}>{parts}</Template>");
        return Load<T>(name).Copy();
    }

    /// <summary>Adds the input for controls, see <see cref="EventParts"/>.</summary>
    public EventSystem AddEvents() => Build<EventSystem>(EventParts);

    /// <summary>Loads a template or another asset, which must be there.</summary>
    public T Load<T>(string name)
        where T : EngineObject
    {
        var found = Engine.Resources.Load<T>(name);
        failOnErrors();
        return found.Exists() ? found : throw new InvalidOperationException($"There is no {typeof(T).Name} in {name}.");
    }

    /// <summary>The first component of the type, on the object of that name or below it. An inactive one only counts where there is no other.</summary>
    public T Find<T>(string? name = null)
        where T : class
    {
        var all = All<T>(name);
        return all.Find(static one => one is Component { Object.ActiveInHierarchy: true })
            ?? all.FirstOrDefault()
            ?? throw new InvalidOperationException(
                name is null || All<Transform>(name).Count > 0 ? $"There is no {typeof(T).Name} {name}." : $"There is no object {name}.");
    }

    /// <summary>All components of the type, from the first to the last in the scenes. Inactive ones count too.</summary>
    /// <param name="name">Of the objects that have them, or have them below; null for all.</param>
    public List<T> All<T>(string? name = null)
        where T : class
    {
        var found = new List<T>();

        foreach (var root in Engine.Scenes.AllRoots())
        {
            collect(root);
        }

        return found;

        void collect(SceneObject place)
        {
            if (name is null || place.Name == name)
            {
                place.GetComponentsInChildren(found, includeInactive: true);
                return;
            }

            foreach (var child in place.Transform.Children)
            {
                collect(child.Object);
            }
        }
    }

    /// <summary>What can be read on the screen, or on the objects of that name.</summary>
    public IEnumerable<string> Texts(string? name = null) =>
        All<Text>(name).Where(static text => text.ActiveAndEnabled && text.Tint.A > 0).Select(static text => text.Value);
}
