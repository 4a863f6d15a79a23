using System.Collections;

namespace vrk.core.commands;

/// <summary>Activates an object and waits until it is inactive again, by itself or with an ancestor.</summary>
public class ShowObject(SceneObject gameObject) : Command
{
    private readonly SceneObject _gameObject = gameObject;

    protected override IEnumerator execute()
    {
        _gameObject.SetActive(true);

        while (_gameObject.Exists() && _gameObject.ActiveInHierarchy)
        {
            yield return null;
        }
    }
}
