namespace vantrel.navigation;

/// <summary>Keeps objects only on the screens to which they belong, where several share a template.</summary>
public sealed class EnsureScene : Component
{
    [Authored]
    private List<VtrScenes> activeInScenes = [];

    [Authored]
    private List<SceneObject> objects = [];

    protected override void OnStarted()
    {
        var belongs = activeInScenes.Contains(VtrScenesUtil.GetCurrentVtrScene());

        foreach (var each in objects)
        {
            if (belongs)
            {
                each.SetActive(true);
            }
            else
            {
                each.Destroy();
            }
        }
    }
}
