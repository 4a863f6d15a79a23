namespace vrk.core.data;

/// <summary>Shows a model, which can be replaced.</summary>
public interface IView<T>
{
    T? Model { get; set; }
}
