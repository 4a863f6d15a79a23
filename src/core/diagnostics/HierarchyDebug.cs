using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.diagnostics;

/// <summary>
/// Lists every object of the running scenes, for testers, with a field to search in. Objects that are made later appear when
/// it is refreshed.
/// </summary>
public sealed class HierarchyDebug : Component
{
    private const int INDENT_SIZE = 20;

    private readonly List<GameObjectHierarchyData> allObjects = [];
    private readonly List<HierarchyItemRenderer> itemRenderers = [];

    [Authored]
    private HierarchyItemRenderer itemTemplate = null!;

    /// <summary>Where the lines go.</summary>
    [Authored]
    private Transform itemListParent = null!;

    [Authored]
    private InputField inputField = null!;

    [Authored]
    private Text fpsText = null!;

    private FPSTracker? fpsTracker;
    private string cachedSearch = "";

    /// <summary>Looks at the scenes again.</summary>
    public void Refresh()
    {
        var events = EventSystem.Current;
        allObjects.Clear();

        foreach (var root in Engine.Current.Scenes.AllRoots())
        {
            if (root.ActiveInHierarchy && !(events.Exists() && root == events.Object))
            {
                flatten(root, 0);
            }
        }

        list();
    }

    protected override void OnCreated()
    {
        itemTemplate.SetActive(false);
        fpsTracker = FPSTracker.FindFor(this);
        fpsText.Value = "";
        fpsText.SetActive(fpsTracker.Exists());
    }

    protected override void OnStarted() => Refresh();

    protected override void OnFrame()
    {
        if (inputField.Text != cachedSearch)
        {
            cachedSearch = inputField.Text;
            list();
        }

        if (fpsTracker.Exists())
        {
            fpsText.Value = $"FPS: {StringUtil.IntToString(fpsTracker.CurrentFps)}";
        }
    }

    private void flatten(SceneObject node, int depth)
    {
        if (node == Object)
        {
            return;
        }

        allObjects.Add(new GameObjectHierarchyData(node, depth));

        foreach (var child in node.Transform.Children)
        {
            flatten(child.Object, depth + 1);
        }
    }

    /// <summary>Gives every object whose name contains the search text a line, in the order of the tree.</summary>
    private void list()
    {
        var lines = 0;

        foreach (var (shown, depth) in allObjects)
        {
            if (!shown.Exists() || !shown.Name.Contains(cachedSearch, StringComparison.OrdinalIgnoreCase))
            {
                continue;
            }

            if (lines == itemRenderers.Count)
            {
                itemRenderers.Add(itemTemplate.Copy(itemListParent));
            }

            var line = itemRenderers[lines++];
            line.LinkedGameObject = shown;
            line.SetIndent(depth * INDENT_SIZE);
            line.SetActive(true);
        }

        for (; lines < itemRenderers.Count; lines++)
        {
            itemRenderers[lines].SetActive(false);
        }
    }

    /// <param name="Object">The object.</param>
    /// <param name="Depth">0 for a root.</param>
    private readonly record struct GameObjectHierarchyData(SceneObject Object, int Depth);
}
