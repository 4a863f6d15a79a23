/*
 * Writes one text file that lists the shipped packages with their licenses, followed by the
 * license texts themselves. Write reads the build's JSON to find the package folders, adds the
 * given ones, has describe make a line of each package's nuspec, and then appends the files that
 * isNotice picks. Identical texts appear once, under the names of all packages that bring them.
 */
using System.Text.Json;
using System.Xml.Linq;

namespace vantrel.tools;

/// <summary>Collects what the makers of the libraries that ship with the program ask to be told with it.</summary>
internal static class Notices
{
    /// <summary>
    /// Entries and texts end with a line break of their own, so the leading one here makes an empty
    /// line.
    /// </summary>
    private const string line = "\n----------------------------------------------------------------------\n\n";

    /// <param name="assets">What the program's build has noted of its packages.</param>
    /// <param name="file">The file that is written.</param>
    /// <param name="others">Folders of packages that the build brings along by itself.</param>
    public static void Write(string assets, string file, IEnumerable<string> others)
    {
        // The queries below run lazily and read from this document, so it must stay open until
        // ToArray has run them.
        using var noted = JsonDocument.Parse(File.ReadAllBytes(assets));
        var root = noted.RootElement;
        var folders = root.GetProperty("packageFolders").EnumerateObject().Select(static folder => folder.Name).ToArray();
        // Packages without runtime or native files, such as those used only for building, drop out
        // here. Several targets can list the same package, hence Distinct. The names are also the
        // keys under "libraries", where projects are told from packages. The first package folder
        // that has the path wins, and a package found in none stops the run with an exception.
        var shipped = root.GetProperty("targets").EnumerateObject().SelectMany(static target => target.Value.EnumerateObject())
            .Where(static package => package.Value.TryGetProperty("runtime", out _) || package.Value.TryGetProperty("native", out _)
                || package.Value.TryGetProperty("runtimeTargets", out _))
            .Select(static package => package.Name).Distinct()
            .Select(name => root.GetProperty("libraries").GetProperty(name)).Where(static library => library.GetProperty("type").GetString() == "package")
            .Select(library => folders.Select(folder => Path.Combine(folder, library.GetProperty("path").GetString()!)).First(Directory.Exists));
        var packages = shipped.Concat(others).Order(StringComparer.Ordinal).ToArray();

        // Several packages of one maker bring the same long text.
        var texts = packages.SelectMany(static package => Directory.EnumerateFiles(package)).Where(isNotice).Order(StringComparer.Ordinal)
            .GroupBy(File.ReadAllText).Select(static same => $"{string.Join(", ", same.Select(nameOf).Distinct())}\n\n{same.Key.Trim()}\n");

        File.WriteAllText(
            file,
            "The game contains these libraries. The licenses that are only named here stand in full among the texts below.\n\n"
                + string.Concat(packages.Select(describe)) + line + string.Join(line, texts));
    }

    private static bool isNotice(string file) =>
        Path.GetFileName(file).StartsWith("LICENSE", StringComparison.OrdinalIgnoreCase) || file.Contains("NOTICES", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Takes the folder above the version: "somelib/1.2.0/LICENSE.txt" gives "somelib". Folders
    /// passed in as others need the same layout.
    /// </summary>
    private static string nameOf(string file) => Path.GetFileName(Path.GetDirectoryName(Path.GetDirectoryName(file)))!;

    private static string describe(string package)
    {
        // Fails unless the folder holds exactly one nuspec. Its first element contains the
        // metadata.
        var about = XDocument.Load(Directory.EnumerateFiles(package, "*.nuspec").Single()).Root!.Elements().First();
        // Only an expression, such as MIT, can be named in a line; a license given as a file is
        // described in words.
        var license = about.Elements().Any(static element => element.Name.LocalName == "license" && element.Attribute("type")?.Value == "expression")
            ? valueOf("license") : "a license of its own";
        return $"{valueOf("id")} {valueOf("version")}: {license}. {valueOf("copyright") ?? valueOf("authors")}\n";

        string? valueOf(string name) => about.Elements().FirstOrDefault(element => element.Name.LocalName == name)?.Value;
    }
}
