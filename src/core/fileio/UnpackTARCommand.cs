using System.Collections;

namespace vrk.core.fileio;

/// <summary>Unpacks a TAR archive into a directory, one entry per frame. What was written before a failure stays.</summary>
public class UnpackTARCommand(string sourceFilePath, string destDirPath) : Command
{
    protected override IEnumerator execute()
    {
        using var archive = new TarUnpacker(sourceFilePath, destDirPath);

        while (archive.UnpackNext())
        {
            yield return null;
        }
    }
}
