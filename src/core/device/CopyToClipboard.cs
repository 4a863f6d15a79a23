namespace vrk.core.device;

/// <summary>Lets scene events put a text on the clipboard.</summary>
public class CopyToClipboard : Component
{
    public void Copy(string text) => Clipboard.SetText(text);
}
