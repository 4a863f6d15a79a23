/*
 * Packs a tiny content folder by a plan with one fault in it and checks that Packer refuses with a
 * FormatException that names the fault. The files are the same in each case, apart from the plan
 * and, in the last, the scene.
 */
using vantrel.tools;

namespace vantrel.tests.bundles;

public sealed class PackerTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("packer-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Otherwise players would hear of it first.</summary>
    [Theory]
    [InlineData("TC rows ui\nCR rows sounds", "there are two lines for rows.")]
    [InlineData("TC rows ui\nCR other ui/Row.xml", "ui/Row is in rows and in other.")]
    [InlineData("TC rows ui\ncategory first other", "there is no bundle other.")]
    [InlineData("TC rows effects", "there is no effects.")]
    [InlineData("TC rows ui\nCR sounds sounds", "ui/Row needs sounds/ding, which belongs to another branch.")]
    [InlineData("TC rows ui", "scenes/Home shows ui/Row, so it has to be in rows, too.", "<Scene><Use template=\"ui/Row\"/></Scene>")]
    public void AFaultyPlan_IsRefused(string plan, string fault, string home = "<Scene/>")
    {
        write("scenes/Home.xml", home);
        write("bundles.txt", plan);
        // The row needs the sound, so a plan that puts ui into TC and sounds into CR breaks the
        // rule about branches.
        write("ui/Row.xml", "<Template><Sound clip=\"sounds/ding\"/></Template>");
        write("sounds/ding.ogg", "");

        var refusal = Assert.Throws<FormatException>(() => new Packer(Path.Combine(folder, "content"), Path.Combine(folder, "host")).Run());

        // Only the end is compared, so the message may begin with something else, such as where
        // the fault lies.
        Assert.EndsWith(fault, refusal.Message);
    }

    private void write(string path, string text)
    {
        var file = Path.Combine(folder, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
