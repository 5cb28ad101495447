namespace Zanpari.Engine;

public class Button : Control, IButtonClickedEvent, IClick, ISubmit
{
    /// <summary>Hears of every accepted click before its listeners: the place of the click's sound.</summary>
    public static Action<Button>? Clicked { get; set; }

    /// <summary>For a button whose handler plays a sound of its own in place of the click, or has nothing to do now.</summary>
    public bool Silent { get; set; }

    /// <summary>A double tap counts once, because the first tap changes what the next one costs or does.</summary>
    public bool Once { get; set; }

    public ClickEvent onClick { get; } = new();

    /// <summary>Takes its colour away, because it has nothing to give now. It still takes clicks, which tell why.</summary>
    public void ShowGrey(bool grey)
    {
        Face?.Material = grey ? Material.Grey : null;
        ShowGreyWords(grey);
    }

    /// <summary>The edge of its words loses its colour. Coloured words, like a price that is too high, stay as they are.</summary>
    public void ShowGreyWords(bool grey)
    {
        foreach (var text in Node.GetAllBelow<Text>())
        {
            var coloured = text.Color != Color.White || text.Value?.Contains("<color") == true;
            text.Material = grey && !coloured ? Material.Grey : null;
        }
    }

    /// <summary>Raises the click event, if the button is live and may be clicked.</summary>
    public void Click()
    {
        if (!Live || !Interactable) return;
        if (!Silent) Clicked?.Invoke(this);
        onClick.Raise();
    }

    public virtual void Click(PointerEvent pointer)
    {
        if (pointer.Button == 0) Click();
    }

    public virtual void Submit() => Click();

    protected override void OnRestore()
    {
        base.OnRestore();
        onClick.RemoveAll();
    }

    protected override void OnDestroy() => onClick.Close();
}
