/*
 * Puts itself in front of the current log, passes each message on and keeps its first line for the
 * panel. OnCreate binds the parts and installs the console, OnDestroy takes it out again. Messages
 * only fill the queue; Update writes it to the screen while the panel is open. Typed lines go to
 * ConsoleCommands, which answers through Print. The listener at the end creates the console after
 * the update check, if it is enabled.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Shows the log over the game and takes typed commands. A small button at the screen's edge opens it.</summary>
public sealed class DebugConsole : Component, ILog, IUpdate
{
    private const int KeptLines = 60;
    private const int LineLength = 200;

    private readonly Queue<string> _lines = [];
    private ILog? _next_log;
    /// <summary>
    /// Stays set while the panel is closed, so the first Update after opening shows what came in
    /// meanwhile.
    /// </summary>
    private bool _has_news;

    public Button btn_toggle;
    public Node panel;
    public ScrollView scroll;
    public Text text_log;
    public InputField input;

    public void Trace(string message) => Pass(message, static (log, line) => log.Trace(line));
    public void Info(string message) => Pass(message, static (log, line) => log.Info(line));
    public void Debug(string message) => Pass(message, static (log, line) => log.Debug(line));
    public void Warning(string message) => Pass(message, static (log, line) => log.Warning(line));
    public void Error(string message) => Pass(message, static (log, line) => log.Error(line));

    public void Update()
    {
        if (!_has_news || !panel.Active) return;
        _has_news = false;
        text_log.Value = string.Join('\n', _lines);
        // The layout must know the new text's height before the scroll position is set, or the
        // newest lines could end up out of view.
        Layout.Finish();
        scroll.VerticalNormalizedPosition = 0;
    }

    protected override void OnCreate()
    {
        var parts = Node.Get<ReferenceBinder>()!;
        btn_toggle = parts.GetRefComponent<Button>(nameof(btn_toggle))!;
        panel = parts.GetRefComponent<Node>(nameof(panel))!;
        scroll = parts.GetRefComponent<ScrollView>(nameof(scroll))!;
        text_log = parts.GetRefComponent<Text>(nameof(text_log))!;
        input = parts.GetRefComponent<InputField>(nameof(input))!;

        btn_toggle.onClick.Add(() => panel.Active = !panel.Active);
        parts.GetRefComponent<Button>("btn_run")!.onClick.Add(Submit);
        input.onSubmit.Add(_ => Submit());
        // Taken before SetLog, otherwise the console would pass messages to itself without end.
        _next_log = Log.ILog;
        Log.SetLog(this);
    }

    protected override void OnDestroy()
    {
        // Another log may have been installed since; that one is left in place.
        if (Log.ILog == this) Log.SetLog(_next_log);
    }

    private void Submit()
    {
        var line = input.Value ?? "";
        input.Value = "";
        Print("> " + line);
        ConsoleCommands.Run(line, Print).ForgetLog(nameof(DebugConsole));
    }

    /// <summary>Stack traces are left to the terminal.</summary>
    private void Pass(string message, Action<ILog, string> write)
    {
        if (_next_log != null) write(_next_log, message);
        Print(message.Split('\n', 2)[0]);
    }

    private void Print(string line)
    {
        // Makes room first, so the queue never exceeds 60 lines. A line of 250 characters keeps
        // its first 200 and gets an ellipsis.
        if (_lines.Count == KeptLines) _lines.Dequeue();
        _lines.Enqueue(line.Length > LineLength ? line[..LineLength] + "…" : line);
        _has_news = true;
    }
}

public sealed class AfterUpdateCheck_DebugConsole : AEvent<AfterUpdateCheck>
{
    /// <summary>Above every layer of windows.</summary>
    private const int Depth = 20;

    protected override async Task Run(AfterUpdateCheck args)
    {
        if (!SDKSelfInit.is_active || !SDKSelfInit.IsValid(DynamicSDKDefine.DebugConsole)) return;
        var view = await Game.Scene.Instantiate(nameof(DebugConsole), Canvas.Create(nameof(DebugConsole), Depth).Node);
        view?.Add<DebugConsole>();
    }
}
