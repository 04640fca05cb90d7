namespace Halvex.Engine;

/// Title is heavy and slanted, Caps is for small labels in capitals, Row for lists, Body for sentences.
public enum Face { Title, Caps, Row, Body }
