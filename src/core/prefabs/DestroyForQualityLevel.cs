namespace vrk.core.prefabs;

/// <summary>Takes its object out of the scene where the graphics quality that the player has chosen has one of some names.</summary>
public sealed class DestroyForQualityLevel : Component
{
    [Authored]
    private string[] destroyOnLevels = [];

    protected override void OnCreated()
    {
        var drawing = Engine.Current.Drawing;

        if (destroyOnLevels.Contains(drawing.QualityLevels.ElementAtOrDefault(drawing.QualityLevel)))
        {
            GameObjectUtil.Destroy(Object);
        }
    }
}
