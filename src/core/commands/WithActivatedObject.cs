using System.Collections;

namespace vrk.core.commands;

/// <summary>Shows an object, such as a spinner, while an operation runs that outlasts a span of game time.</summary>
public class WithActivatedObject(IEnumerator command, SceneObject spinner, float after) : Command
{
    protected override IEnumerator execute()
    {
        var start = Time.Now;

        try
        {
            foreach (var step in new WholeOperation(command))
            {
                if ((float)(Time.Now - start) > after && spinner.Exists())
                {
                    spinner.SetActive(true);
                }

                yield return step;
            }
        }
        finally
        {
            if (spinner.Exists())
            {
                spinner.SetActive(false);
            }
        }
    }
}
