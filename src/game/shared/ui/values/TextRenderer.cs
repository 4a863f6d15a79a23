/*
 * Looks up the text on its object at creation and lets derived views set its string and tint,
 * which does nothing where there is no text.
 */
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>A view that shows its model as the text beside it.</summary>
public abstract class TextRenderer<T> : VersionedSubscriber<T>
    where T : class, IVersionedModel
{
    private Text? textObject;

    /// <summary>
    /// Sealed so that derived views can't skip the lookup; they override awake, which runs after
    /// it.
    /// </summary>
    protected sealed override void OnCreated()
    {
        textObject = Object.GetComponent<Text>();
        awake();
    }

    protected virtual void awake()
    {
    }

    protected virtual void setText(string text)
    {
        if (textObject.Exists())
        {
            textObject.Value = text;
        }
    }

    protected virtual void setColor(Color color)
    {
        if (textObject.Exists())
        {
            textObject.Tint = color;
        }
    }
}
