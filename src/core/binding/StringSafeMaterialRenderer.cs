using System.Globalization;
using vrk.core.loader;
using vrk.core.rendering;
using vrk.engine.drawing;

namespace vrk.core.binding;

/// <summary>Shows the picture that the text names.</summary>
public class StringSafeMaterialRenderer : StringRenderer
{
    [Authored]
    private string resourceFolder = "";

    /// <summary>How names of files are made of the texts, with {0} for the text; empty where both are the same.</summary>
    [Authored]
    private string optionalFormatting = "";

    private SafeMaterial safeMaterial = null!;

    public override void Render(string imageName) => safeMaterial.MainTexture = imageName.IsEmpty() ? null : find(imageName);

    protected override void OnCreated() => safeMaterial = GetComponent<SafeMaterial>()!;

    private Picture? find(string imageName)
    {
        var file = optionalFormatting.IsEmpty()
            ? imageName
            : string.Format(CultureInfo.InvariantCulture, optionalFormatting, imageName);
        var picture = AssetResolver.Resolve<Picture>($"{resourceFolder}/{file}", this);

        if (!picture.Exists())
        {
            Log.Error($"image not found:{imageName}", this);
        }

        return picture;
    }
}
