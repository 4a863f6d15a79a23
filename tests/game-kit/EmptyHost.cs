using vantrel.tools;

namespace vantrel.testing;

/// <summary>What a server offers for download to a game whose content lies in folders: next to nothing.</summary>
public static class EmptyHost
{
    private static readonly Lazy<string> folder = new(static () => Pack("one other"));

    public static string Folder => folder.Value;

    /// <param name="early">What is downloaded before the sign-in, of the two bundles "one" and "other".</param>
    public static string Pack(string early)
    {
        var host = CommonFolder.For($"host with {early}");
        Pack(early, "<Template/>", host);
        return host;
    }

    /// <param name="early">What is downloaded before the sign-in, of the two bundles "one" and "other".</param>
    /// <param name="one">What is in the first of them. Another text is something new to download.</param>
    /// <param name="host">The folder that gets the bundles.</param>
    public static void Pack(string early, string one, string host)
    {
        var content = CommonFolder.For($"content with {early}");
        File.WriteAllText(Path.Combine(content, "one.xml"), one);
        File.WriteAllText(Path.Combine(content, "other.xml"), "<Template/>");
        File.WriteAllText(Path.Combine(content, "bundles.txt"), $"TC one one.xml\nCR other other.xml\ncategory login1v39 {early}");
        new Packer(content, host).Run();
    }
}
