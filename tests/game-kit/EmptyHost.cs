using vantrel.tools;

namespace vantrel.testing;

/// <summary>What a server offers for download to a game whose content lies in folders: next to nothing.</summary>
internal static class EmptyHost
{
    private static readonly Lazy<string> folder = new(pack);

    public static string Folder => folder.Value;

    private static string pack()
    {
        var content = CommonFolder.For("content");
        File.WriteAllText(Path.Combine(content, "one.xml"), "<Template/>");
        File.WriteAllText(Path.Combine(content, "other.xml"), "<Template/>");
        File.WriteAllText(Path.Combine(content, "bundles.txt"), "TC one one.xml\nCR other other.xml\ncategory login1v39 one");
        var host = CommonFolder.For("host");
        new Packer(content, host).Run();
        return host;
    }
}
