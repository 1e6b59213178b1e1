namespace Engine;

public enum Key { Enter, Escape, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, SelectAll, Copy, Cut, Paste }
